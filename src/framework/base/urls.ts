/** Joins two parts of a URL with exactly one slash. */
export const concatPath = (left: string, right: string): string =>
  `${left.replace(/\/$/, '')}/${right.replace(/^\//, '')}`;

/** The scheme and host, with the port unless it is the scheme's default. */
export function httpOrigin(secure: boolean, hostname: string, port: number): string {
  const isDefaultPort = Number(port) === (secure ? 443 : 80);
  return `${secure ? 'https' : 'http'}://${hostname}${isDefaultPort ? '' : `:${port}`}`;
}

const LOCAL_HOST = /^(localhost|\[::1\]|((127|10)\.\d+|192\.168|172\.(1[6-9]|2\d|3[01]))\.\d+\.\d+)$/;

/** Whether credentials may be sent to a URL: over HTTPS, or to a development server on the local network. */
export function isSafeForCredentials(url: string): boolean {
  try {
    const { protocol, hostname } = new URL(url);
    return protocol === 'https:' || (protocol === 'http:' && LOCAL_HOST.test(hostname));
  } catch {
    return false;
  }
}
