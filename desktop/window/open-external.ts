import { shell } from "electron";

/** URLs may be untrusted, and the system would run a file or any program registered for the scheme. */
const SCHEMES = ["http:", "https:", "mailto:", "tel:", "sms:"];

/** Whether a URL may be passed to the system, such as a web page or a phone number. */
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
