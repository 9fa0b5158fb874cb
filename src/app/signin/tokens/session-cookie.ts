/** Where a browser has the token that stands for the session on the brand's other sites. */
export const SESSION_COOKIE = 'ssosesion';
