import type { ChatEvent, ChatUser, ThreadProperties, ThreadQueue } from "@/services/agent-chat/chat.types";
import type { ChatForm, Phrases } from "@/services/configuration/forms/forms.types";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { AiDraft } from "../ai-agents/ai-replies";

/** What a business chooses in the widget configurator. */
export interface WidgetLook {
  /** "app" is the smooth theme as the application's previews show it. */
  theme: "app" | "smooth" | "modern";
  variant: "light" | "dark";
  color: string;
  position: "left" | "right";
  launcher: "circle" | "bar" | "input";
  /** The chat alone, the chat behind a home screen, or the home-screen widget without or with a bot. */
  mode: "chat" | "home" | "contact" | "bot";
}

export type WidgetChatUser = ChatUser & { jobTitle?: string };

/** The settings of the visitor's team. A form that is switched off is absent. */
export interface WidgetSettings {
  teamId: number;
  isOnline: boolean;
  /** Customers can write while nobody is online. */
  isContinuous: boolean;
  prechatForm?: ChatForm;
  showsPrechatAfterGreeting: boolean;
  offlineForm?: ChatForm;
  privacyNotice?: string;
  texts: Phrases;
  /** Who the greetings and the welcome message come from. */
  greeter?: WidgetChatUser;
}

export type ThreadEvent = ChatEvent & { thread_id: string };

export interface EventsPage {
  events: ThreadEvent[];
  hasEarlier: boolean;
}

export interface WidgetChatView extends EventsPage {
  id: string;
  threadId: string;
  active: boolean;
  queue?: ThreadQueue;
  assigneeId?: string;
  rating?: ThreadProperties["rating"];
  users: WidgetChatUser[];
  aiDrafts: AiDraft[];
  /** What the customer has replied to with the newest thread. */
  greeting?: Greeting;
  /** What the customer is asked now: after the chat, or when nobody has replied in time. */
  dueForm?: ChatForm;
}

export interface ShopProduct {
  id: string;
  variantId: string;
  title: string;
  variant?: string;
  price: number;
  imageUrl: string;
  url: string;
}

/** Everything that one visitor's widget shows. */
export interface WidgetSession {
  organization: { id: string; licenseId: number; name: string; website: string };
  look: WidgetLook;
  settings: WidgetSettings;
  visitor: { id: string; name?: string; email?: string; phoneNumber?: string };
  visitorsOnline: number;
  /** The other ways to write to the business. */
  channels: { name: string; url: string }[];
  products: ShopProduct[];
  cart: { variantId: string; quantity: number; price: number }[];
  chat?: WidgetChatView;
}

/** Sessions arrive in responses and over the stream. Of two, the one with the higher version is the newer. */
export interface SessionUpdate {
  version: number;
  session: WidgetSession;
}
