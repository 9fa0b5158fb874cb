/** Of the web resources, for support; screens don't show it. */
export const buildVersion = { version: '842242108', dateRelease: '29/07/2025', timeRelease: '11:8:45' };
