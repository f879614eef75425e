/** Writes to the support team in the agent's name, at once. */
export function sendChatMessage(text: string): void {
  window.QuintaroWidget?.call("send_message", { text });
}
