/*
 * Carries messages from a page to the host's code. A `send` is emitted as an ordinary event and
 * gets no reply, while an `invoke` runs the channel's one handler and answers the page under its
 * call number.
 */
import { EventEmitter } from "node:events";

type Handler = (event: object, payload: unknown) => unknown;

interface Page {
  mainFrame: { url: string };
  respondToBridge: (call: number, result: unknown, failure?: string) => void;
}

export type PageMessage =
  | { kind: "invoke"; call: number; channel: string; payload: unknown }
  | { kind: "send"; channel: string; payload: unknown };

const handlers = new Map<string, Handler>();

export const ipcMain = Object.assign(new EventEmitter(), {
  handle(channel: string, handler: Handler) {
    // An invocation has one answer, so a channel can have one handler.
    if (handlers.has(channel)) throw new Error(`Attempted to register a second handler for '${channel}'`);
    handlers.set(channel, handler);
  },
});

export async function receiveFromPage(sender: Page, message: PageMessage): Promise<void> {
  const event = { sender, senderFrame: sender.mainFrame };
  const { channel, payload } = message;
  if (message.kind === "send") return void ipcMain.emit(channel, event, payload);
  try {
    const handler = handlers.get(channel);
    if (!handler) throw new Error(`No handler registered for '${channel}'`);
    sender.respondToBridge(message.call, await handler(event, payload));
  } catch (error) {
    // A missing handler ends here too, so the page's promise is rejected instead of staying
    // pending.
    sender.respondToBridge(message.call, undefined, `Error invoking remote method '${channel}': ${error}`);
  }
}
