import type { WebContents, WebFrameMain } from "electron";
import { getMainWindow } from "./main-window-reference";
import { WEB_APP_BASE } from "./page-urls";

interface Message {
  sender: WebContents;
  senderFrame: WebFrameMain | null;
}

let changelogPage: WebContents | null = null;

/** Trusts the host's own page, which can't be recognized by its URL. */
export function trustChangelogPage(page: WebContents | null): void {
  changelogPage = page;
}

/** Whether a message comes from the application's page, or from the host's own one. */
export function isTrustedSender({ sender, senderFrame }: Message): boolean {
  if (!senderFrame || senderFrame.parent) return false;
  return sender === changelogPage || senderFrame.url.startsWith(WEB_APP_BASE);
}

export function isMainPage({ sender }: Pick<Message, "sender">): boolean {
  return sender === getMainWindow()?.webContents;
}
