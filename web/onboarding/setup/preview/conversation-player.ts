/*
 * Sends a list of messages to the widget one after another by timers. Each player remembers the
 * name of its last conversation and its timers, so steps have to share one player for a
 * conversation to go on between them.
 */
import type { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";

export type PreviewMessage =
  | { type: "text"; author: "customer" | "human-agent" | "ai-agent"; text: string; authorName?: string }
  | {
      type: "image";
      author: "customer" | "human-agent" | "ai-agent";
      imageUrl: string;
      width?: number;
      height?: number;
      altText?: string;
    }
  | { type: "system"; text: string };

type Controls = Pick<
  ReturnType<typeof useWidgetPreviewControls>,
  "flushChat" | "sendCustomerMessage" | "sendHumanAgentMessage" | "sendAgentMessage" | "sendImage" | "sendSystemMessage"
>;

/**
 * Three messages appear after 400, 1800 and 3200 ms.
 */
const FIRST_DELAY = 400;
const DELAY = 1400;

function sendMessage(controls: Controls, message: PreviewMessage) {
  if (message.type === "system") return controls.sendSystemMessage(message.text);
  if (message.type === "image") {
    const { imageUrl, author, width, height, altText } = message;
    // The control says "agent" where messages say "ai-agent"; the other authors pass unchanged.
    return controls.sendImage(imageUrl, author === "ai-agent" ? "agent" : author, { width, height, altText });
  }
  if (message.author === "customer") return controls.sendCustomerMessage(message.text);
  if (message.author === "human-agent") return controls.sendHumanAgentMessage(message.text, message.authorName ?? "");
  return controls.sendAgentMessage(message.text);
}

interface PlayOptions {
  /** Names the conversation. The one that was played last isn't started again. */
  messagesId?: string;
  /** Shows the whole conversation at once. */
  isInstant?: boolean;
}

/** Plays one sample conversation at a time in the widget preview. */
export function createConversationPlayer() {
  let lastId: string | undefined;
  let timers: ReturnType<typeof setTimeout>[] = [];

  return {
    play(controls: Controls, messages: readonly PreviewMessage[], { messagesId, isInstant }: PlayOptions = {}): void {
      // Unnamed conversations always start again; without the first check, two in a row would
      // count as the same.
      if (messagesId !== undefined && messagesId === lastId) return;
      lastId = messagesId;
      // Pending messages of the previous conversation would otherwise land in the new one.
      timers.forEach(clearTimeout);
      controls.flushChat();
      // Even an instant conversation goes through timers, so its messages arrive after `play` has
      // returned, still in order.
      timers = messages.map((message, at) =>
        setTimeout(() => sendMessage(controls, message), isInstant ? 0 : FIRST_DELAY + at * DELAY),
      );
    },
  };
}
