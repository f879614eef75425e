/*
 * Translates between the fields of a stored chat form and the items that the builder edits.
 * `formToItems` picks an element type for each field by form type, and `itemsToForm` finds the
 * field's kind again through the reversed table. A field without an element travels through as a
 * hidden item and is written back as it was. After a save, `mergeServerIds` puts the stored ids on
 * the current items by position, so both directions must keep the order of the fields.
 */
import { ChatFormFieldType as Kind } from "@/services/configuration/forms/chat-form-field-type";
import { type ChatForm, type ChatFormField, FormType } from "@/services/configuration/forms/forms.types";
import {
  type BuilderItem,
  type BuilderItemData,
  createAnswers,
  createId,
  createItem,
  createItemData,
  MESSAGE_ELEMENT_TYPES,
} from "../../form-builder/builder-items";

/** The forms that are made in the builder. */
export type SurveyFormType = (typeof FormType)["Prechat" | "Postchat" | "Offline"];

/**
 * Offline and post-chat forms use these names; the pre-chat form has its own for the same kinds.
 * The keys also decide what `isChoice` accepts, so a kind added here gets its answers read and
 * written as choices.
 */
const LONG_CHOICE_TYPES = {
  [Kind.Radio]: "single_choice_list",
  [Kind.Select]: "single_choice_picker",
  [Kind.Checkbox]: "multiple_choice_list",
};

/** The element that edits each kind of field. */
const ELEMENT_TYPES: Record<SurveyFormType, Partial<Record<Kind, string>>> = {
  prechat: {
    [Kind.Header]: "header",
    [Kind.Name]: "name",
    [Kind.Email]: "email",
    [Kind.EmailWithConfirmation]: "email_with_confirmation",
    [Kind.Phone]: "phone",
    [Kind.Question]: "question",
    [Kind.Radio]: "radio",
    [Kind.Select]: "select",
    [Kind.Checkbox]: "checkbox",
    [Kind.Group]: "group",
  },
  offline: {
    [Kind.Header]: "header",
    [Kind.Name]: "name",
    [Kind.Email]: "email",
    [Kind.Question]: "question",
    [Kind.Subject]: "subject",
    [Kind.Textarea]: "message",
    ...LONG_CHOICE_TYPES,
  },
  postchat: {
    [Kind.Header]: "thank_you",
    [Kind.Question]: "question",
    [Kind.Textarea]: "textarea",
    [Kind.Rating]: "chat_rating",
    ...LONG_CHOICE_TYPES,
  },
};

/**
 * Reverses the tables of all three forms at once, so an element type must stand for the same kind
 * wherever it appears; otherwise the last table would win. Several types may share a kind:
 * "message" and "textarea" both lead to `Kind.Textarea`.
 */
const FIELD_KINDS = new Map(
  Object.values(ELEMENT_TYPES).flatMap((types) => Object.entries(types).map(([kind, type]) => [type, kind as Kind])),
);

const isChoice = (kind: Kind) => kind in LONG_CHOICE_TYPES;

/**
 * The stored label goes to `message` or `label` depending on the element, and `itemToField` must
 * choose by the same set or the text is lost. Only the labels of choice answers are kept, not
 * whether they were checked. Teams get new local ids, and a missing `destination_group` becomes
 * "0".
 */
function readFieldData(field: ChatFormField, type: string): BuilderItemData {
  const { id, type: kind, label, required, answers = [] } = field;
  return createItemData({
    serverId: id,
    required,
    [MESSAGE_ELEMENT_TYPES.has(type) ? "message" : "label"]: label,
    confirmationText: field.confirmation_text ?? "",
    commentLabel: field.comment_label ?? "",
    answers: isChoice(kind) ? createAnswers(answers.map((answer) => answer.label)) : [],
    teams: (kind === Kind.Group ? answers : []).map((answer) => ({
      id: createId("team"),
      name: answer.label,
      destination: String(answer.destination_group ?? 0),
    })),
  });
}

/** A field that this viewer's builder can't show becomes a hidden item, so that a save doesn't delete it. */
export function formToItems({ fields }: ChatForm, formType: SurveyFormType, hidesTeamRouting = false): BuilderItem[] {
  return fields.map((field) => {
    // Without team routing, a group field takes the same way as a kind that the form's table
    // lacks: it becomes hidden but keeps its place.
    const type = field.type === Kind.Group && hidesTeamRouting ? undefined : ELEMENT_TYPES[formType][field.type];
    if (type) return createItem(type, readFieldData(field, type));
    return createItem("hidden", createItemData({ storedField: field }));
  });
}

/**
 * Gives the properties that only some kinds have. Other kinds get `undefined`, which adds nothing
 * when `itemToField` spreads it.
 */
function getOwnProperties(kind: Kind, data: BuilderItemData): Partial<ChatFormField> | undefined {
  if (isChoice(kind)) return { answers: data.answers.map(({ label }) => ({ label, checked: false })) };
  if (kind === Kind.Rating) return { comment_label: data.commentLabel };
  if (kind === Kind.EmailWithConfirmation)
    return { confirmation_text: data.confirmationText, confirmation_checked: false };
  if (kind !== Kind.Group) return undefined;
  return {
    answers: data.teams.map(({ name, destination }) => ({ label: name, destination_group: Number(destination ?? 0) })),
  };
}

function itemToField({ type, data }: BuilderItem): ChatFormField {
  // Must come before the lookup: "hidden" is in no table, so such an item would throw below.
  if (data.storedField) return data.storedField;
  const kind = FIELD_KINDS.get(type);
  if (!kind) throw new Error(`A chat form has no field for the element "${type}"`);
  return {
    ...(data.serverId && { id: data.serverId }),
    type: kind,
    label: MESSAGE_ELEMENT_TYPES.has(type) ? data.message : data.label,
    required: data.required,
    ...getOwnProperties(kind, data),
  };
}

/**
 * An offline form gets no `enabled` key at all, and `isPublished` has no effect on it.
 */
export const itemsToForm = (
  items: BuilderItem[],
  formType: SurveyFormType,
  isPublished: boolean,
): Pick<ChatForm, "enabled" | "fields"> => ({
  ...(formType !== FormType.Offline && { enabled: isPublished }),
  fields: items.map(itemToField),
});

/** Gives `items`, which may have been edited since, the ids under which the `sent` ones were stored. */
export function mergeServerIds(items: BuilderItem[], sent: BuilderItem[], stored: ChatForm): BuilderItem[] {
  // Pairs the item at each position in `sent` with the stored field at the same position, so
  // `sent` must be the very list that was saved, not the edited one. With [name, email] sent, a
  // current list of [email, phone, name] gets the ids of email, none, and name.
  const serverIds = new Map(sent.map(({ id }, at) => [id, stored.fields[at]?.id]));
  return items.map((item) => {
    const serverId = serverIds.get(item.id);
    // An item added during the save isn't in the map and is returned as the same object.
    return serverId ? { ...item, data: { ...item.data, serverId } } : item;
  });
}

/**
 * The offline form goes by another type in the widget, while `formId` still uses the builder's own
 * name for it.
 */
export const getWidgetIdentity = (formType: SurveyFormType) =>
  ({
    formId: `${formType}-form`,
    widgetFormType: formType === FormType.Offline ? FormType.TicketForm : formType,
    hideTextComposer: formType === FormType.Prechat,
  }) as const;
