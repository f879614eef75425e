import { shell } from "electron";

/** Addresses come from outside too, and the system would run a file or any program that owns the scheme. */
const SCHEMES = ["http:", "https:", "mailto:", "tel:", "sms:"];

/** Whether an address may go to the system: a page to its browser, a number to its telephone. */
export function isForOtherPrograms(url: string): boolean {
  const protocol = URL.canParse(url) ? new URL(url).protocol : "none";
  const isSafe = SCHEMES.includes(protocol);
  if (!isSafe) console.warn("Not opening an address of this kind:", protocol);
  return isSafe;
}

export async function openExternal(url: string): Promise<void> {
  if (!isForOtherPrograms(url)) return;
  await shell.openExternal(url);
}
