import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import type { ChatFormField } from "@/services/configuration/forms/forms.types";
import type {
  CustomerPropertyType,
  NewCustomerPropertyDefinition,
} from "@/services/customer-data/customer-properties.types";

export interface BuilderAnswer {
  id: string;
  label: string;
}

export interface BuilderTeam {
  id: string;
  name: string;
  /** A team's id. */
  destination?: string;
}

export type PendingCustomerProperty = NewCustomerPropertyDefinition & { addToQualification: boolean };

/** The content of an item. Each element uses only some of it. */
export interface BuilderItemData {
  /** The id of the stored field or element. */
  serverId?: string;
  label: string;
  /** The text of a message element, as Markdown. */
  message: string;
  required: boolean;
  /** E-mail opt-in: the consent text. */
  confirmationText: string;
  /** Chat rating: the text above the comment box. */
  commentLabel: string;
  answers: BuilderAnswer[];
  teams: BuilderTeam[];
  /** A chat form's field that the builder can't show. It is saved as it was read. */
  storedField?: ChatFormField;
  /** The rest is for the customer fields of custom forms. */
  requiredError?: string;
  customerPropertyID?: string;
  customerPropertyType?: CustomerPropertyType;
  /** A suggested property that is still being created. */
  pendingCustomerProperty?: PendingCustomerProperty;
}

export interface BuilderItem {
  id: string;
  type: string;
  data: BuilderItemData;
}

export type ElementPreview =
  | { kind: "none" | "information" | "message" | "team" | "rating" | "email-with-confirm" }
  | { kind: "field"; previewType: "text" | "email" | "phone" | "textarea" | "date" }
  | { kind: "choice"; previewType: "radio" | "select" | "checkbox" };

/** What the builder's list tells an item's card. */
export interface CardControls {
  defaultOpen?: boolean;
  /** The user has just added the element, and goes on by typing its text. */
  isNew?: boolean;
  removable?: boolean;
  onDelete?: () => void;
  onFocus?: () => void;
  draggableButton?: ReactNode;
  isDragging?: boolean;
  isOverlay?: boolean;
}

export interface ElementEditorProps {
  item: BuilderItem;
  onChange: (changes: Partial<BuilderItemData>) => void;
  /** A save was refused, so fields show their errors even if nobody has touched them. */
  showErrors: boolean;
  card: CardControls;
}

/** One kind of element that a form can hold. */
export interface ElementDefinition {
  type: string;
  addLabel: string;
  icon: IconComponent;
  /** The add menu puts a divider between groups. */
  group: string;
  addOnce?: boolean;
  /** It can't be deleted. */
  locked?: boolean;
  preview: ElementPreview;
  createData: () => BuilderItemData;
  render: (props: ElementEditorProps) => ReactNode;
}

/** These keep their text in `message`, all others in `label`. */
export const MESSAGE_ELEMENT_TYPES: ReadonlySet<string> = new Set(["header", "thank_you", "message"]);

/** Custom forms store these ids, so they must be unique beyond this page. */
export const createId = (prefix: string): string => `${prefix}-${crypto.randomUUID()}`;

export const createItemData = (data: Partial<BuilderItemData> = {}): BuilderItemData => ({
  label: "",
  message: "",
  required: false,
  confirmationText: "",
  commentLabel: "",
  answers: [],
  teams: [],
  ...data,
});

export const createAnswers = (labels: readonly string[]): BuilderAnswer[] =>
  labels.map((label) => ({ id: createId("answer"), label }));

export const createChoiceData = (label: string, required = false): BuilderItemData =>
  createItemData({ label, required, answers: createAnswers(["Option 1", "Option 2"]) });

export const createItem = (type: string, data: BuilderItemData): BuilderItem => ({ id: createId(type), type, data });

export const findDefinition = (definitions: readonly ElementDefinition[], type: string) =>
  definitions.find((definition) => definition.type === type);
