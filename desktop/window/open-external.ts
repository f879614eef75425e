import { shell } from "electron";

/** Addresses come from outside too, and the system would run a file or any program that owns the scheme. */
const SCHEMES = ["http:", "https:", "mailto:", "tel:", "sms:"];

/** Hands an address to the system: a page to its browser, a number to its telephone. */
export async function openExternal(address: string): Promise<void> {
  const protocol = URL.canParse(address) ? new URL(address).protocol : "none";
  if (!SCHEMES.includes(protocol)) {
    console.warn("Not opening an address of this kind:", protocol);
    return;
  }
  await shell.openExternal(address);
}
