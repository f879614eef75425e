/*
 * Gathers the types that code around a preview needs, some under names with a `Widget` prefix, and
 * declares the preview's props: its starting content, its look, its switches and two callbacks.
 */
import type { EventInput, Postback } from "../store/records.types";
import type { ThemeVariant } from "../theme/theme.types";

export type { ContactStep } from "../store/application.types";
export type {
  EventInput as WidgetEventInput,
  Postback,
  RichCardData as WidgetRichCard,
  WidgetFormField,
} from "../store/records.types";
export type { WidgetTexts } from "../store/texts";
/**
 * Exported apart from the others, because `WidgetProps` uses the name too and an export with
 * `from` would not bring it into scope here.
 */
export type { ThemeVariant };

/** Except for the callbacks, read once, when the preview starts. Later changes go through the controls. */
export interface WidgetProps {
  onCustomerMessage?: (eventId: string, text: string) => void;
  onRichMessagePostback?: (eventId: string, postback: Postback) => void;
  agentName?: string;
  agentAvatar?: string;
  agentJobTitle?: string;
  initialMessages?: { author: "customer" | "agent"; text: string }[];
  initialEvents?: EventInput[];
  themeVariant?: ThemeVariant;
  primaryColor?: string;
  submitLabel?: string;
  enableRating?: boolean;
  enableFileSharing?: boolean;
  hideMinimizeButton?: boolean;
  hideEmojiPicker?: boolean;
  hideMeatballsMenu?: boolean;
  textInputMaxLength?: number;
  hideTrademark?: boolean;
  hideTextComposer?: boolean;
  isConfigurator?: boolean;
}
