/*
 * Translates chat messages between Portuguese and English from a fixed phrase list. translate
 * works on a text alone and gives undefined unless it knows every sentence. translateLater picks
 * the direction by the author, waits, then stores the translation on the event and pushes it to
 * the chat.
 */
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import type { Backend } from "../../core/backend";
import { mergeProperties } from "./properties";
import { findCustomer, type StoredChat } from "./stored-chat";

const TRANSLATION_DELAY = 600;

/** Portuguese and English. A message with a sentence that isn't here gets no translation. */
const PHRASES: [portuguese: string, english: string][] = [
  ["Olá!", "Hello!"],
  ["Bom dia!", "Good morning!"],
  ["Obrigada!", "Thank you!"],
  ["De nada!", "You're welcome!"],
  ["Sim.", "Yes."],
  ["Não.", "No."],
  ["Um momento, por favor.", "One moment, please."],
  ["Como posso ajudar?", "How can I help?"],
  ["Onde está a minha encomenda?", "Where is my order?"],
  ["A minha planta chegou com as folhas amarelas.", "My plant arrived with yellow leaves."],
  ["Lamento muito.", "I'm very sorry."],
  ["Pode enviar uma fotografia?", "Can you send a photo?"],
  ["Enviamos uma nova amanhã.", "We'll send a new one tomorrow."],
  ["Posso devolver a planta?", "Can I return the plant?"],
];

/**
 * Keeps only letters, so case, spaces and punctuation don't matter: "Olá!" and "olá" are the same.
 * Accents do count, so "Ola" finds nothing.
 */
const normalize = (sentence: string) => sentence.toLowerCase().replace(/[^\p{L}]/gu, "");

export function translate(text: string, into: "english" | "portuguese"): string | undefined {
  const [from, to] = into === "english" ? ([0, 1] as const) : ([1, 0] as const);
  // The lookbehind leaves the punctuation with its sentence: "Olá! Sim." splits into "Olá!" and
  // "Sim.", and becomes "Hello! Yes."
  const sentences = text.trim().split(/(?<=[.!?])\s+/);
  const translated = sentences.map(
    (sentence) => PHRASES.find((pair) => normalize(pair[from]) === normalize(sentence))?.[to],
  );
  return translated.includes(undefined) ? undefined : translated.join(" ");
}

/** Translates a customer's message, and the replies to a customer who needed that. The result follows as a push. */
export function translateLater({ pushes }: Backend, chat: StoredChat, event: ChatEvent): void {
  if (event.type !== "message" || event.visibility === "agents") return;
  const { thread } = chat;
  const isFromCustomer = event.author_id === findCustomer(chat)?.id;
  const text = translate(event.text, isFromCustomer ? "english" : "portuguese");
  // Translations are stored after the delay, so a reply sent within 600 ms of the thread's first
  // translated message gets none.
  if (!text || (!isFromCustomer && !thread.events.some(({ properties }) => properties?.translation))) return;
  // The timer is unref'd, so a waiting translation doesn't keep the process alive.
  setTimeout(() => {
    const properties = { translation: { target_message: text } };
    event.properties = mergeProperties(event.properties ?? {}, properties);
    pushes.send(
      "event_properties_updated",
      { chat_id: chat.id, thread_id: thread.id, event_id: event.id, properties },
      { chatId: chat.id },
    );
  }, TRANSLATION_DELAY).unref();
}
