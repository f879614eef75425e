/*
 * Defines which elements the builder offers for each of the three survey types, what a new one
 * contains, and how it is previewed and edited. getElementDefinitions picks the list for a form
 * type, and getInitialItems turns a stored form into builder items. For an offline form without
 * fields it makes the items from the definitions' own createData, so default and newly added
 * elements start with the same content.
 */
import { Channels } from "@/icons/lib/Channels";
import { EmailAt } from "@/icons/lib/EmailAt";
import { TextFields } from "@/icons/lib/TextFields";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { type ChatForm, FormType } from "@/services/configuration/forms/forms.types";
import {
  type BuilderItem,
  createId,
  createItem,
  createItemData,
  type ElementDefinition,
} from "../../form-builder/builder-items";
import {
  defineChoices,
  defineContactField,
  defineField,
  defineLongAnswer,
  defineMessage,
  defineShortAnswer,
} from "../../form-builder/element-definitions";
import { MessageEditor } from "../../form-builder/element-editors";
import { ChatRatingEditor, EmailOptInEditor, TeamRoutingEditor } from "./survey-editors";
import { formToItems, type SurveyFormType } from "./survey-mapper";

/**
 * Shared by the pre-chat and the offline list, so a change here affects both.
 */
const NAME = defineContactField("name", { label: "Name", required: true });
/**
 * The label and the required flag are the same in both lists, but the offline one also locks them,
 * so the data is shared rather than the definition.
 */
const EMAIL_DATA = { label: "Email", required: true };
const HOW_CAN_WE_HELP = { label: "How can we help you?" };
const LEAVE_A_NOTE = "Leave us a note.";

/**
 * The pre-chat elements without team routing. CATALOGUES adds that one at the end, so an element
 * added here appears in both variants.
 */
const SINGLE_TEAM_PRECHAT: ElementDefinition[] = [
  NAME,
  defineContactField("email", EMAIL_DATA),
  {
    type: "email_with_confirmation",
    addLabel: "Email opt-in",
    icon: EmailAt,
    group: "contact",
    preview: { kind: "email-with-confirm" },
    // A function rather than an object, so each added element gets data of its own.
    createData: () => createItemData({ label: "Email", confirmationText: "I agree to receive marketing emails." }),
    render: (props) => <EmailOptInEditor {...props} />,
  },
  defineContactField("phone", { label: "What is your phone number?" }),
  defineMessage({
    type: "header",
    addLabel: "Message",
    group: "questions",
    message: "Hi 👋 Lets get to know each other",
  }),
  defineShortAnswer("questions", HOW_CAN_WE_HELP),
  ...defineChoices({ group: "questions" }),
];

/**
 * Kept out of the list above so that it can be left out for workspaces with a single team. It can
 * be added once per form.
 */
const TEAM_ROUTING: ElementDefinition = {
  type: "group",
  addLabel: "Team routing",
  icon: Channels,
  group: "routing",
  addOnce: true,
  preview: { kind: "team" },
  // The two teams get new ids on each call, so a routing element that is removed and added again
  // doesn't reuse the old ones.
  createData: () =>
    createItemData({
      label: "Choose a department",
      required: true,
      teams: ["Team 1", "Team 2"].map((name) => ({ id: createId("team"), name })),
    }),
  render: (props) => <TeamRoutingEditor {...props} />,
};

/**
 * The email and the long answer are locked here, each with its required setting locked as well.
 * For the email, the spread adds the lock to what defineContactField returns.
 */
const OFFLINE: ElementDefinition[] = [
  NAME,
  { ...defineContactField("email", EMAIL_DATA, { requiredLocked: true }), locked: true },
  defineMessage({
    type: "header",
    addLabel: "Offline message",
    group: "message",
    message: "Our agents are not available right now. Please leave a message and we'll get back to you.",
  }),
  defineField({
    type: "subject",
    addLabel: "Subject",
    icon: TextFields,
    group: "answers",
    addOnce: true,
    preview: { kind: "field", previewType: "text" },
    createData: () => createItemData({ label: "Subject", required: true }),
  }),
  defineShortAnswer("answers", HOW_CAN_WE_HELP),
  {
    type: "message",
    addLabel: "Long answer",
    icon: TextFields,
    group: "answers",
    addOnce: true,
    locked: true,
    preview: { kind: "message" },
    // The same text is the starting message and the placeholder, so clearing the field shows it
    // again as a hint.
    createData: () => createItemData({ message: LEAVE_A_NOTE, required: true }),
    render: (props) => (
      <MessageEditor {...props} title="Long answer" icon={TextFields} placeholder={LEAVE_A_NOTE} requiredLocked />
    ),
  },
  ...defineChoices({ group: "choices", hasLongTypes: true }),
];

/**
 * Unlike in the other two lists, the choice elements start as required and bring their own
 * questions.
 */
const POSTCHAT: ElementDefinition[] = [
  defineMessage({
    type: "thank_you",
    addLabel: "Thank you message",
    group: "message",
    message: "Thank you for the chat. Feel free to leave us your email and feedback.",
  }),
  defineShortAnswer("answers", { label: "How was your experience today?", required: true }),
  defineLongAnswer(LEAVE_A_NOTE),
  ...defineChoices({
    group: "choices",
    hasLongTypes: true,
    required: true,
    questions: { radio: "Was this chat helpful?", select: "How did we do?", checkbox: "What made this chat easy?" },
  }),
  {
    type: "chat_rating",
    addLabel: "Chat rating",
    icon: ThumbUp,
    group: "rating",
    addOnce: true,
    preview: { kind: "rating" },
    // Holds two texts: the question itself, and the label that belongs to the comment.
    createData: () =>
      createItemData({
        label: "How would you rate this chat?",
        required: true,
        commentLabel: "Thanks, we appreciate your rating.",
      }),
    render: (props) => <ChatRatingEditor {...props} />,
  },
];

/**
 * The keys are the values of the form types, as getElementDefinitions uses the type directly as an
 * index.
 */
const CATALOGUES = { prechat: [...SINGLE_TEAM_PRECHAT, TEAM_ROUTING], offline: OFFLINE, postchat: POSTCHAT };

/**
 * The flag matters for the pre-chat form alone: with true, "prechat" gives the list without team
 * routing, while "offline" gives the same list either way.
 */
export const getElementDefinitions = (formType: SurveyFormType, hidesTeamRouting = false): ElementDefinition[] =>
  formType === FormType.Prechat && hidesTeamRouting ? SINGLE_TEAM_PRECHAT : CATALOGUES[formType];

/** The items that the builder starts with. An offline form without fields gets the default ones. */
export function getInitialItems(form: ChatForm, formType: SurveyFormType, hidesTeamRouting: boolean): BuilderItem[] {
  // Stored fields win over the defaults. A pre-chat or post-chat form without fields isn't filled
  // up.
  if (formType !== FormType.Offline || form.fields.length > 0) return formToItems(form, formType, hidesTeamRouting);
  // The order of these types sets the order of the items: the header comes first, although the
  // name leads in OFFLINE. Filtering instead of looking up means that a type without a definition
  // adds nothing rather than failing.
  return ["header", "name", "email", "subject", "question"].flatMap((type) =>
    OFFLINE.filter((definition) => definition.type === type).map(({ createData }) => createItem(type, createData())),
  );
}
