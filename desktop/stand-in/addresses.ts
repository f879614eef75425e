/** Chromium refuses to open schemes of its own; the page stands at an address that nobody else can have. */
const SCHEMES = { electron: "app://-", chromium: "https://-" };

const exchange = (address: string, from: string, to: string): string =>
  address === from || address.startsWith(`${from}/`) ? to + address.slice(from.length) : address;

export const toChromium = (address: string): string => exchange(address, SCHEMES.electron, SCHEMES.chromium);
export const toElectron = (address: string): string => exchange(address, SCHEMES.chromium, SCHEMES.electron);
