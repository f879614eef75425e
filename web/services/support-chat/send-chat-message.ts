/** Immediately sends a message to the support team on the agent's behalf. */
export function sendChatMessage(text: string): void {
  window.QuintaroWidget?.call("send_message", { text });
}
