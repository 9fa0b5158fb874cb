declare const carried: unique symbol;

/** A key of the shared navigation parameters that knows the type of its value. */
export type NavParam<T> = string & { readonly [carried]?: T };

/** Declare it beside the model that it carries: `navParam<ProductOrderModel>(SharedNavParamKey.simOrder)`. */
export const navParam = <T>(key: string): NavParam<T> => key;

/** A value on its way to the page that a link opens. */
export type GivenParam = readonly [key: string, value: unknown];

export const give = <T>(key: NavParam<T>, value: NoInfer<T>): GivenParam => [key, value];
