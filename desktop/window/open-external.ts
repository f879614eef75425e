import { shell } from "electron";

/** Addresses come from outside too, and the system would run a file or any program that owns the scheme. */
const SCHEMES = ["http:", "https:", "mailto:", "tel:", "sms:"];

/** Whether an address may go to the system: a page to its browser, a number to its telephone. */
export function isForOtherPrograms(address: string): boolean {
  const protocol = URL.canParse(address) ? new URL(address).protocol : "none";
  const isSafe = SCHEMES.includes(protocol);
  if (!isSafe) console.warn("Not opening an address of this kind:", protocol);
  return isSafe;
}

export async function openExternal(address: string): Promise<void> {
  if (!isForOtherPrograms(address)) return;
  await shell.openExternal(address);
}
