export interface RichButton {
  type: "message" | "webview" | "url" | "phone" | "copy" | "cancel" | "add_to_cart" | "open_external" | "show_gallery";
  text: string;
  value?: string;
  role?: "primary" | "default" | "danger";
  /** "current" opens a URL in the host page itself. */
  target?: string;
  postbackId?: string;
  userIds?: string[];
  invitation?: boolean;
  showMore?: boolean;
}

export interface RichImage {
  url: string;
  link?: string;
  srcSet?: string;
  width?: number;
  height?: number;
  alternativeText?: string;
}

export interface EcommerceOption {
  optionId: string;
  label: string;
  selected?: boolean;
  price?: number | string;
  oldPrice?: number | string;
  currency?: string;
  color?: string;
  imageUrl?: string;
  imageThumbnailUrl?: string;
}

export interface RichCardData {
  title?: string;
  subtitle?: string;
  image?: RichImage;
  buttons?: RichButton[];
  ecommerce?: {
    productId: string;
    viewType: string;
    label?: string;
    options?: EcommerceOption[];
    addons?: { addonType: string; rangeFrom?: number | string; rangeTo?: number | string; currency?: string }[];
  };
}

export interface Postback {
  id: string;
  type?: string;
  toggled?: boolean;
  ecommerce?: { product_id?: string; option_id?: string; quantity?: number };
}

export interface FormFieldOption {
  label: string;
  value: string;
  meta?: string;
  groupNumber?: number;
  queueTemplate?: string;
}

export type FormAnswers = Record<string, string | string[]>;

export interface WidgetFormField {
  type: "information" | "text" | "email" | "phone" | "date" | "textarea" | "radio" | "checkbox" | "select" | "rating";
  name: string;
  /** Markdown. */
  label?: string;
  required?: boolean;
  options?: FormFieldOption[];
  /** The field that must be answered before this one shows. */
  dependOn?: string;
  defaultValue?: string | null;
  answer?: string | string[];
  /** The text of an information field. */
  value?: string;
  serverName?: string;
  /** "groupSelect" marks the field that chooses the team. */
  meta?: string;
}

export type UploadSource = "button" | "image" | "clipboard" | "drag";

/** The payload of an event. Which fields are set depends on the event's type. */
export interface EventProperties {
  serverType?: string;
  text?: string;
  formatting?: string;
  welcomeMessage?: boolean;
  isStreamingPreview?: boolean;
  translation?: { targetMessage: string };
  reaction?: string | null;
  /** Where the customer wrote the message, such as "minimized_input". */
  source?: string;
  /** The button that sent the message, and the id of the event that holds it. */
  triggeredBy?: { type?: string; event: string; button: RichButton };
  recipients?: "all" | "agents";

  card?: RichCardData;
  cards?: RichCardData[];
  layout?: string;
  quickReplies?: RichButton[];
  useFixedAnswers?: boolean;
  /** On a postback: the rich message that it responds to. */
  eventId?: string;
  postback?: Postback;

  /** Marks a greeting. */
  invitation?: boolean;
  uniqueId?: string;
  isExitIntent?: boolean;
  addon?: string;
  type?: string;

  formId?: string;
  formType?: string;
  fields?: WidgetFormField[];
  answered?: boolean;
  answers?: FormAnswers;

  name?: string;
  url?: string | null;
  link?: string;
  srcSet?: string;
  width?: number;
  height?: number;
  alternativeText?: string;
  title?: string;
  description?: string;
  image?: RichImage;

  progress?: number;
  finished?: boolean;
  /** The customer has sent the file, which waits for its upload or the response. */
  sending?: boolean;
  failed?: boolean;
  failReason?: string | null;
  fileType?: "image" | "other";
  uploadSource?: UploadSource;
}

export interface WidgetEvent {
  id: string;
  serverId: string | null;
  type: string;
  thread: string | null;
  author: string;
  content: unknown;
  own: boolean;
  timestamp: number;
  serverTimestamp: number | null;
  delivered: boolean;
  seen: boolean;
  failed: boolean;
  properties: EventProperties;
}

export type EventInput = Pick<WidgetEvent, "id" | "type" | "author"> & Partial<WidgetEvent>;
export type OutgoingEvent = Pick<WidgetEvent, "type"> & Partial<WidgetEvent>;
export type EventUpdate = Partial<Omit<WidgetEvent, "id" | "type" | "author" | "own" | "timestamp" | "serverId">>;

export type Rate = "good" | "bad";

export interface AgentActivity {
  mode: "typing" | "thinking";
  title?: string;
  subtitle?: string;
}

export interface CartGoal {
  threshold:
    | { type: "minimum_subtotal"; amount: number; currency: string }
    | { type: "minimum_quantity"; quantity: number };
  reward: { type: string; amount?: number; percentage?: number; currency?: string };
}

export interface ChatProperties {
  agentActivity?: AgentActivity | null;
  ended?: boolean;
  fakeAgentMessageId?: string | null;
  hasMoreHistory?: boolean | null;
  lastThread?: string | null;
  previousThread?: string | null;
  loadingHistory?: boolean;
  queued?: boolean;
  /** While queued. `waitingTime` is in minutes. */
  queue?: { position: number; waitingTime?: number } | null;
  rate?: Rate | null;
  rateComment?: string | null;
  /** A comment that the driver refused, with the rate and the thread that it was written for. */
  unsentRateComment?: { text: string; rate: Rate; thread?: string | null } | null;
  upsellGoal?: CartGoal | null;
  starting?: boolean;
  startChatAgainPending?: boolean;
  eventsSeenUpToMap?: Record<string, number>;
  /** A user id. */
  currentAgent?: string | null;
  transcriptSentTo?: string | null;
  isAnsweringQuestion?: boolean;
}

export interface WidgetChat {
  id: string;
  serverId: string | null;
  active: boolean;
  participants: string[];
  properties: ChatProperties;
}

export interface ChatEvents {
  byIds: Record<string, WidgetEvent>;
  orderedIds: string[];
  serverIdsMapping: Record<string, string>;
}

export type StoredChat = WidgetChat & { events: ChatEvents };
export type ChatUpdate = Partial<Pick<WidgetChat, "active" | "properties">>;

export interface WidgetUser {
  id: string;
  serverId: string;
  type: string | null;
  name: string | null;
  email: string | null;
  suggestedEmail: string | null;
  phoneNumber: string | null;
  suggestedPhoneNumber: string | null;
  avatar: string | null;
  properties: { jobTitle?: string; isBot?: boolean };
}

export type UserInput = Pick<WidgetUser, "id"> & Partial<WidgetUser>;
export type CustomerField = "email" | "name" | "phoneNumber";
