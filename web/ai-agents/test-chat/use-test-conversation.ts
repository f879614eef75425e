/*
 * Runs a test conversation: it replays the stored history into the widget preview or asks for a
 * greeting, then sends questions one after another and draws the streamed replies. History and
 * chat id live in a store under the conversation key, while drafts and flags live in refs and go
 * with the screen. Questions queue on a promise chain; events of the running stream fill drafts,
 * and the end of the stream decides whether a reply is missing. A round number, raised by a reset
 * or by leaving, makes work from before it give up.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import { newRequestId } from "@/foundation/async/request-id";
import { useLatest } from "@/foundation/react/use-latest";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { AiAgentChatEvent } from "@/services/ai-agents/ai-agents.types";
import { type TestChatMessage, useAutomationsStore } from "@/stores/automations";
import type { Postback } from "@/widget/preview/preview.types";
import { buildQuickReplyMessage } from "@/widget/preview/preview-events";
import { PREVIEW_AGENT_ID, PREVIEW_CUSTOMER_ID } from "@/widget/preview/preview-ids";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { toWidgetRichMessage } from "./rich-messages";
import { useAiAgentChatStream } from "./use-ai-agent-chat-stream";

/**
 * Both fields are null until the agent has spoken, and again after a reset.
 */
export interface LatestAgentMessage {
  latestAgentEventId: string | null;
  latestAgentMessage: { text: string; timestamp: number } | null;
}

type QuickReplies = Required<Parameters<typeof buildQuickReplyMessage>[0]>;

export interface ConversationCallbacks {
  /** `source` says which control of the screen sent the message; the widget's own messages have none. */
  onMessageSend?: (text: string, source?: string) => void;
  onAgentResponseStart?: () => void;
  /**
   * Called for completed answers, not for a greeting or for text that was cut off.
   */
  onAgentResponse?: (response: { chatId: string; responseId: string; text: string }) => void;
  onLatestAgentMessage?: (
    message: LatestAgentMessage,
    actions: { attachQuickRepliesToEvent: (replies: QuickReplies) => void },
  ) => void;
  onQuickReplySelected?: () => void;
}

interface ConversationOptions extends ConversationCallbacks {
  agentId: string;
  conversationKey: string;
  appSection: string;
  /** Replaces the agent's own greeting. */
  welcomeMessage?: string;
}

const NO_MESSAGE: LatestAgentMessage = { latestAgentEventId: null, latestAgentMessage: null };
/**
 * Milliseconds until a tap on a product's button is confirmed.
 */
const CART_TIME = 1500;
const NO_REPLY = "The AI Agent couldn't reply. Try again.";
/** In place of a message's id: what the agent says first responds to none. */
const GREETING = "greeting";

/**
 * Reads the store at the moment of the call without subscribing, so callbacks see current history
 * and its changes cause no render.
 */
const getStore = () => useAutomationsStore.getState().aiAgents;

/** The tester, as the agent sees a customer. */
function describeTester() {
  // Doesn't wait for the account: name and email are undefined if it isn't there.
  const account = accountQuery.read("me");
  const { timeZone: timezone } = Intl.DateTimeFormat().resolvedOptions();
  return { name: account?.name, email: account?.email, timezone };
}

/** The test chat that the widget preview shows. Its messages outlive the screen, until the chat is reset. */
export function useTestConversation(options: ConversationOptions) {
  const { conversationKey: key } = options;
  const controls = useWidgetPreviewControls();
  const { isInitialized } = controls;
  const latest = useLatest(options);
  // A count and not a flag, as a second question can be sent while the first is open; the chat is
  // busy until both are settled.
  const [openQuestions, setOpenQuestions] = useState(0);
  const [isReady, setIsReady] = useState(false);
  const [agentMessage, setAgentMessage] = useState(NO_MESSAGE);
  /** The text so far of each reply that is being written. */
  const drafts = useRef(new Map<string, string>());
  /** Messages wait for the reply before them. */
  const queue = useRef(Promise.resolve());
  // Async work notes this number when it starts and stops if it has changed since.
  const round = useRef(0);
  /** Of the message that the agent is replying to. */
  const isAnswered = useRef(false);
  const hasFailed = useRef(false);

  const showMessage = useCallback(
    ({ id, role, text, timestamp }: TestChatMessage, isStreamingPreview = false) => {
      const author = role === "agent" ? PREVIEW_AGENT_ID : PREVIEW_CUSTOMER_ID;
      const formatting = role === "agent" ? "commonmark" : undefined;
      const properties = { text, formatting, isStreamingPreview };
      // Chunks and final text of a reply share an id, so they update one message instead of adding
      // several.
      controls.upsertEvent(id, { type: "message", author, seen: true, timestamp, properties });
    },
    [controls],
  );

  const finishReply = useCallback(
    (id: string, text: string) => {
      const message: TestChatMessage = { id, role: "agent", text, timestamp: Date.now() };
      // `settleReply` calls this while it loops over the same map, which allows the current entry
      // to be deleted.
      drafts.current.delete(id);
      showMessage(message);
      // Chunks aren't stored, so a screen left in mid-reply has the customer's question last in
      // its history.
      getStore().saveHistoryMessage(key, message);
      setAgentMessage({ latestAgentEventId: id, latestAgentMessage: message });
    },
    [showMessage, key],
  );

  function handleEvent(messageId: string, event: AiAgentChatEvent) {
    if (event.action === "error") {
      // Just noted here; the tester is told once the stream has ended.
      hasFailed.current = true;
      return;
    }
    const { response_id: id } = event;
    const isAnswer = messageId !== GREETING;
    switch (event.action) {
      case "response_started":
        if (isAnswer) latest.current.onAgentResponseStart?.();
        break;
      case "response_chunk": {
        // Chunks carry only new text: "No, " and then "plants" under one response id make "No,
        // plants".
        const text = (drafts.current.get(id) ?? "") + event.text;
        drafts.current.set(id, text);
        controls.setAgentActivity(null);
        showMessage({ id, role: "agent", text, timestamp: Date.now() }, true);
        break;
      }
      case "response_completed":
        isAnswered.current = true;
        finishReply(id, event.text);
        if (isAnswer) {
          const chatId = getStore().chatIds[key] ?? "";
          latest.current.onAgentResponse?.({ chatId, responseId: id, text: event.text });
        }
        break;
      case "rich_message": {
        // Set before the cards are checked, so a reply whose cards can't be shown isn't reported
        // as missing.
        isAnswered.current = true;
        const cards = toWidgetRichMessage(event.elements)?.elements;
        if (!cards) return;
        const [card] = cards;
        const content =
          cards.length > 1
            ? { type: "carousel", properties: { cards } }
            : { type: "rich_message", properties: { card } };
        // The suffix keeps the cards from replacing the text that came under the same response id.
        controls.upsertEvent(`${id}-cards`, {
          ...content,
          author: PREVIEW_AGENT_ID,
          seen: true,
          timestamp: Date.now(),
        });
      }
    }
  }

  const stream = useAiAgentChatStream({
    onMessage: handleEvent,
    onError() {
      hasFailed.current = true;
    },
  });

  /** A stream can also end half-way without an error. */
  const settleReply = useCallback(
    (isGreeting: boolean) => {
      controls.setAgentActivity(null);
      // An agent may have no greeting.
      const isMissing = !isAnswered.current && (hasFailed.current || !isGreeting);
      // A greeting that brings nothing and no error ends quietly here. A question that brings
      // nothing goes on to the notice, and so does a draft that was never completed.
      if (!isMissing && drafts.current.size === 0) return;
      // What the agent had said so far stays readable.
      for (const [id, text] of drafts.current) finishReply(id, text);
      controls.sendSystemMessage(NO_REPLY);
    },
    [controls, finishReply],
  );

  // All messages of a conversation share this id, which is made at first need and survives the
  // screen.
  const ensureChatId = useCallback((): string => {
    const chatId = getStore().chatIds[key] ?? crypto.randomUUID();
    getStore().saveChatId(key, chatId);
    return chatId;
  }, [key]);

  const ask = useCallback(
    (messageId: string, messageText: string): Promise<void> => {
      // Taken at the time of asking and compared when the turn comes, so questions queued before a
      // reset are never sent.
      const askedIn = round.current;
      queue.current = queue.current.then(async () => {
        if (askedIn !== round.current) return;
        const { agentId, appSection } = latest.current;
        const chatId = ensureChatId();
        const welcome = messageId === GREETING;
        // These flags are shared by all replies, which works because the queue lets one run at a
        // time.
        isAnswered.current = false;
        hasFailed.current = false;
        controls.setAgentActivity({ mode: "typing" });
        // Resolves after a failure too, so one failed reply doesn't block the questions behind it.
        await stream.start({
          ...{ agentId, chatId, messageId, messageText, appSection, welcome },
          attributes: describeTester(),
        });
        // An aborted stream also ends here, and must not put its notice into the new chat.
        if (askedIn === round.current) settleReply(welcome);
      });
      return queue.current;
    },
    [controls, stream, latest, ensureChatId, settleReply],
  );

  // A given welcome text is shown at once without a request; otherwise the agent is asked with an
  // empty message.
  const greet = useCallback(async () => {
    const { welcomeMessage } = latest.current;
    if (welcomeMessage) finishReply(newRequestId(), welcomeMessage);
    else await ask(GREETING, "");
  }, [ask, finishReply, latest]);

  useEffect(() => {
    if (!isInitialized) return;
    const history = getStore().chatHistory[key] ?? [];
    for (const message of history) showMessage(message);
    const last = history.at(-1);
    if (last?.role === "agent") setAgentMessage({ latestAgentEventId: last.id, latestAgentMessage: last });
    // The screen was left before the agent had replied.
    if (last?.role === "customer") controls.sendSystemMessage(NO_REPLY);
    // Keeps a greeting that settles after the cleanup from marking the chat as ready.
    let isCurrent = true;
    const finish = () => isCurrent && setIsReady(true);
    if (history.length > 0) finish();
    else void greet().then(finish);
    return () => {
      isCurrent = false;
      // Stops queued questions, while the abort below silences the one that is streaming.
      round.current++;
      stream.abort();
    };
  }, [isInitialized, key, controls, showMessage, greet, stream]);

  // Also runs at the start and after a reset, with both fields null, so the screen can drop what
  // it had attached to an older message.
  useEffect(() => {
    latest.current.onLatestAgentMessage?.(agentMessage, {
      attachQuickRepliesToEvent(replies) {
        const { id, ...event } = buildQuickReplyMessage(replies);
        controls.upsertEvent(id, event);
      },
    });
  }, [agentMessage, controls, latest]);

  const actions = useMemo(() => {
    /** The widget shows the message already. */
    async function sendMessage(eventId: string, text: string, source?: string): Promise<void> {
      const askedIn = round.current;
      // The screen looks replies up by it.
      ensureChatId();
      latest.current.onMessageSend?.(text, source);
      // Stored before asking, so that the question isn't lost if the screen is left during the
      // reply.
      getStore().saveHistoryMessage(key, { id: eventId, role: "customer", text, timestamp: Date.now() });
      setOpenQuestions((count) => count + 1);
      await ask(eventId, text);
      // A reset has already set the count to 0. Without the check an old question would bring it
      // to -1, and the next one would leave it at 0 and not count as busy.
      if (askedIn === round.current) setOpenQuestions((count) => count - 1);
    }
    return {
      sendMessage: (eventId: string, text: string) => void sendMessage(eventId, text),
      // For controls outside the widget, which hasn't drawn the message yet.
      sendCustomerMessage(text: string, source: string) {
        const id = newRequestId();
        showMessage({ id, role: "customer", text, timestamp: Date.now() });
        void sendMessage(id, text, source);
      },
      sendRichMessagePostback(eventId: string, { id, ecommerce }: Postback) {
        if (id.startsWith("quick_reply_")) latest.current.onQuickReplySelected?.();
        // There is no cart behind a test chat.
        if (ecommerce) setTimeout(() => controls.confirmPostback(eventId, id), CART_TIME);
      },
      resetChat() {
        // Comes first, with the abort, so that nothing of the old chat is written after the
        // preview is emptied.
        round.current++;
        stream.abort();
        drafts.current.clear();
        getStore().clearChatHistory(key);
        controls.flushChat();
        controls.setAgentActivity(null);
        setOpenQuestions(0);
        setAgentMessage(NO_MESSAGE);
        // Must stay last: a fixed welcome text is shown and stored at once, and the clearing above
        // would remove it.
        void greet();
      },
    };
  }, [ask, controls, ensureChatId, greet, key, latest, showMessage, stream]);

  // The actions keep their identity while `isBusy` and `isReady` change.
  return useMemo(() => ({ ...actions, isBusy: openQuestions > 0, isReady }), [actions, openQuestions, isReady]);
}

export type TestConversation = ReturnType<typeof useTestConversation>;
