import { runInOrder } from "@/foundation/async/run-in-order";

/**
 * Sends a message, or ends or hands over a chat, once the agent's earlier message there has gone out: afterwards it takes
 * none.
 */
export const runInChatOrder = <Result>(chatId: string, action: () => Promise<Result>): Promise<Result> =>
  runInOrder([`chat ${chatId}`], action);
