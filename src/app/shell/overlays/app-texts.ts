/** The texts of the app's global configuration, by key. The page engine provides them. */
export abstract class AppTexts {
  abstract get(key: string): string;
}
