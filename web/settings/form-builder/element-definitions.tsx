/*
 * Factories for the element definitions of the form builder. `defineMessage` renders a
 * `MessageEditor`; the others end in `defineField`, which renders a `FieldEditor`. Two tables, one
 * for contact fields and one for choices, fix the names, icons and preview types, while callers
 * pass the group, the starting data or the editor options. `createData` is a function so that each
 * added element starts with a data object of its own.
 */
import { Call } from "@/icons/lib/Call";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Click } from "@/icons/lib/Click";
import { EmailAt } from "@/icons/lib/EmailAt";
import { List } from "@/icons/lib/List";
import { TextBlock } from "@/icons/lib/TextBlock";
import { TextFields } from "@/icons/lib/TextFields";
import { type BuilderItemData, createChoiceData, createItemData, type ElementDefinition } from "./builder-items";
import { FieldEditor, type FieldEditorOptions, MessageEditor, type MessageEditorOptions } from "./element-editors";

const QUESTION_INPUT = { inputLabelText: "Question", placeholder: "Enter your question" };

type Basics = Omit<ElementDefinition, "render">;

/** An element with the generic editor, which by default has the element's name and icon. */
export const defineField = (basics: Basics, options?: Partial<FieldEditorOptions>): ElementDefinition => ({
  ...basics,
  // The order of the spreads matters: `options` may replace the title and icon, and `props` comes
  // last so that nothing overrides the item and its callbacks.
  render: (props) => <FieldEditor title={basics.addLabel} icon={basics.icon} {...options} {...props} />,
});

/**
 * `message` is taken out of `basics` because it isn't part of a definition. It is only the
 * starting text.
 */
export const defineMessage = (
  { message, ...basics }: Pick<Basics, "type" | "addLabel" | "group"> & { message: string },
  options?: Partial<MessageEditorOptions>,
): ElementDefinition => ({
  ...basics,
  icon: TextBlock,
  preview: { kind: "information" },
  createData: () => createItemData({ message }),
  render: (props) => <MessageEditor title={basics.addLabel} icon={TextBlock} {...options} {...props} />,
});

/**
 * The keys double as the `type` of the definitions, so renaming one changes the type that items
 * are matched by. `as const` keeps each `previewType` a literal, which `ElementPreview` demands.
 */
const CONTACT_FIELDS = {
  name: { addLabel: "Name", icon: TextFields, previewType: "text" },
  email: { addLabel: "Email", icon: EmailAt, previewType: "email" },
  phone: { addLabel: "Phone", icon: Call, previewType: "phone" },
} as const;

export function defineContactField(
  type: keyof typeof CONTACT_FIELDS,
  data: Partial<BuilderItemData>,
  options?: Partial<FieldEditorOptions>,
): ElementDefinition {
  // For "phone" this gives the label and customer field "Phone" and a phone preview. `options` can
  // replace the customer field, as it is spread after it.
  const { addLabel, icon, previewType } = CONTACT_FIELDS[type];
  // The copy is shallow: an array passed in `data` is shared by the elements created from it.
  const createData = () => createItemData(data);
  return defineField(
    { type, addLabel, icon, group: "contact", addOnce: true, preview: { kind: "field", previewType }, createData },
    { customerField: addLabel, ...options },
  );
}

export const defineShortAnswer = (group: string, data: Partial<BuilderItemData>): ElementDefinition =>
  defineField(
    {
      type: "question",
      addLabel: "Short answer",
      icon: TextFields,
      group,
      preview: { kind: "field", previewType: "text" },
      createData: () => createItemData(data),
    },
    QUESTION_INPUT,
  );

export const defineLongAnswer = (label: string): ElementDefinition =>
  defineField(
    {
      type: "textarea",
      addLabel: "Long answer",
      icon: TextFields,
      group: "answers",
      preview: { kind: "field", previewType: "textarea" },
      createData: () => createItemData({ label }),
    },
    { inputLabelText: "Question" },
  );

/**
 * `previewType` is also the key into the questions and, without `hasLongTypes`, the element's
 * type.
 */
const CHOICES = [
  { previewType: "radio", longType: "single_choice_list", addLabel: "Single choice list", icon: CheckCircle },
  { previewType: "select", longType: "single_choice_picker", addLabel: "Single choice picker", icon: Click },
  { previewType: "checkbox", longType: "multiple_choice_list", addLabel: "Multiple choice list", icon: List },
] as const;

const CHOICE_QUESTIONS = {
  radio: "How did you hear about us?",
  select: "Choose your nearest location",
  checkbox: "Which topics are you interested in?",
};

interface ChoicesOptions {
  group: string;
  /** The post-chat and offline forms report these elements under other names. */
  hasLongTypes?: boolean;
  questions?: typeof CHOICE_QUESTIONS;
  required?: boolean;
}

/**
 * Returns one definition per row of `CHOICES`, in that order. The first row has the type "radio",
 * or "single_choice_list" with `hasLongTypes`; its preview is "radio" either way.
 */
export const defineChoices = ({
  group,
  hasLongTypes = false,
  questions = CHOICE_QUESTIONS,
  required,
}: ChoicesOptions): ElementDefinition[] =>
  CHOICES.map(({ previewType, longType, addLabel, icon }) =>
    defineField(
      {
        type: hasLongTypes ? longType : previewType,
        addLabel,
        icon,
        group,
        preview: { kind: "choice", previewType },
        // Each call makes two answers with new ids. An undefined `required` falls back to the
        // default of `createChoiceData`, which is false.
        createData: () => createChoiceData(questions[previewType], required),
      },
      { ...QUESTION_INPUT, hasAnswers: true },
    ),
  );
