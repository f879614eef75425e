/** Chromium refuses custom schemes, so the page is served from a host name that nobody else can own. */
const SCHEMES = { electron: "app://-", chromium: "https://-" };

const exchange = (url: string, from: string, to: string): string =>
  url === from || url.startsWith(`${from}/`) ? to + url.slice(from.length) : url;

export const toChromium = (url: string): string => exchange(url, SCHEMES.electron, SCHEMES.chromium);
export const toElectron = (url: string): string => exchange(url, SCHEMES.chromium, SCHEMES.electron);
