/** An address that names its server or carries its own data. */
export const isRemotePath = (path: string): boolean => /^(\/\/|[a-z][a-z\d+.-]*:)/i.test(path);
