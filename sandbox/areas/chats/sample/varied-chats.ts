/*
 * Builds scripted sample chats out of small line helpers. A line is a function that gets the
 * speakers of a chat (workspace, customer and agent ids) and returns one event, so the helpers can
 * be used before any workspace exists. Some make an event from scratch, others call a line of the
 * script module and lay more fields over its result. Files and pictures are stored only when such
 * a line is called, in the workspace it is given, while translations and the form's date are
 * worked out once, as the module loads.
 */
import { config } from "@/foundation/config/sandbox.json";
import type { FormField, NamespacedProperties, SystemEventSource } from "@/services/agent-chat/chat.types";
import { idFrom } from "../../../core/ids";
import { MAIN_ACCOUNT_ID } from "../../channels/instagram/instagram.state";
import { describeFile, storeFile } from "../../files/files";
import type { StoredFile } from "../../files/files.state";
import { Agent, Team } from "../../team/sample";
import { translate } from "../translations";
import { storeImage } from "./images";
import { answers, asks, type ChatScript, fillsForm, happens, type Line, sendsImage } from "./script";
import { VOICE_MESSAGE } from "./voice-message";

/**
 * Wraps a line so that its event gets more fields. The spread is shallow and the new fields win:
 * given `properties` replace those of the inner line as a whole. Wrapping a translated line with
 * other properties would thus lose its translation; the "photo-request" answer keeps its own
 * because only `custom_id` is added.
 */
const withFields =
  (line: Line, fields: { properties?: NamespacedProperties; custom_id?: string }): Line =>
  (speakers) => ({ ...line(speakers), ...fields });

/**
 * The text comes in a second time because a line is a function, whose text can't be read before it
 * is called.
 */
const translated = (line: Line, text: string, into: "english" | "portuguese") =>
  withFields(line, { properties: { translation: { target_message: translate(text, into) } } });
/**
 * Takes Portuguese text and keeps the English translation beside it, the reverse of
 * `answersTranslated`.
 */
const asksInPortuguese = (text: string) => translated(asks(text), text, "english");
/**
 * The text is written in English here; the Portuguese goes into the properties, and the message
 * itself stays English.
 */
const answersTranslated = (text: string) => translated(answers(text), text, "portuguese");

/**
 * Stores the file first, as `describeFile` needs what `storeFile` returns. The id is made from the
 * file's name alone, not its content, so give different files different names. Author and
 * visibility come after the spread and win over fields of the same name in the description.
 */
const sendsFile =
  (file: StoredFile): Line =>
  ({ workspace, customerId }) => ({
    type: "file",
    ...describeFile(workspace, storeFile(workspace, file, idFrom(file.name))),
    author_id: customerId,
    visibility: "all",
  });

/**
 * The type is plain text whatever the extension says, so "tracking.sh" is stored as text/plain
 * too. The content is encoded as UTF-8.
 */
const textFile = (name: string, text: string): StoredFile => ({
  name,
  type: "text/plain",
  content: new TextEncoder().encode(text),
});

/**
 * Makes a system event that only agents see. It ignores the speakers, as it has no author.
 * `details` travels as a JSON string rather than an object: without details it is "{}", and keys
 * whose value is undefined drop out.
 */
const reports =
  (source: SystemEventSource, subtype: string, details: object = {}): Line =>
  () => ({ type: "system", source, subtype, version: 3, details: JSON.stringify(details), visibility: "agents" });

/**
 * Puts the status into the subtype: "failed" gives "custom_skill_failed". The id is made from the
 * skill's name, so the started and completed reports of one skill must spell it alike. Without a
 * reason, the key is missing from the JSON.
 */
const runsSkill = (skillName: string, status: string, reason?: string) =>
  reports("ai_agents", `custom_skill_${status}`, { skillName, skillId: idFrom(`skill ${skillName}`), reason });

/**
 * Starts from an ordinary question and sets its `properties` anew. `withFields` wouldn't do here,
 * because it takes finished fields, while the picture's address needs the workspace, which is
 * known only when the line is called.
 */
const tellsStory =
  (kind: "reply" | "mention", text: string): Line =>
  (speakers) => ({
    ...asks(text)(speakers),
    properties: {
      instagram: {
        story_kind: kind,
        story_url: storeImage(speakers.workspace, "new-plant.png"),
        story_media_type: "image",
      },
    },
  });

/**
 * `pressed` names the button that the customer has used: only that one lists their id. For the
 * pilea, "View" gets an empty `user_ids` and "Add to cart" gets the customer, which is what the
 * summary of Noah's thread tells. `path`, `image` and `pressed` are taken out before the spread,
 * so just title and subtitle are copied to the card; the title also serves as the picture's
 * alternative text.
 */
const offersProducts: Line = ({ workspace, agentId, customerId }) => ({
  type: "rich_message",
  template_id: "ecommerce",
  author_id: agentId,
  visibility: "all",
  elements: [
    {
      title: "Pilea, 20 cm",
      subtitle: "€ 14.00",
      path: "pilea",
      image: "new-plant.png" as const,
      pressed: "add_to_cart",
    },
    {
      title: "Pothos, 40 cm",
      subtitle: "€ 19.00",
      path: "pothos",
      image: "yellow-leaves.png" as const,
      pressed: "view_product",
    },
  ].map(({ path, image, pressed, ...texts }) => ({
    ...texts,
    image: { url: storeImage(workspace, image), alternative_text: texts.title },
    buttons: Object.entries({ view_product: "View", add_to_cart: "Add to cart" }).map(([id, text]) => ({
      type: "url",
      text,
      postback_id: id,
      value: `https://birchandbloom.example/plants/${path}`,
      user_ids: id === pressed ? [customerId] : [],
    })),
  })),
});

/**
 * Shared by the form that is sent and the one that comes back, which ties the two events together.
 */
const RETURN_FORM_ID = idFrom("form Return request");
/**
 * The form with its answers; "remarks" has none, as a field left blank. The pick-up date is the
 * UTC day on which the module was loaded, cut to its first ten characters (YYYY-MM-DD), and
 * doesn't move on while the sandbox keeps running.
 */
const RETURN_FIELDS: FormField[] = [
  { id: "order", type: "question", label: "Order number", answer: "48177" },
  { id: "pick-up", type: "date", label: "When can we pick it up?", answer: new Date().toISOString().slice(0, 10) },
  { id: "remarks", type: "textarea", label: "Anything else?" },
];

/**
 * The form as the agent sends it, still empty: the answer is taken out of a copy of each field, so
 * `RETURN_FIELDS` keeps its answers for `answersForm`.
 */
const sendsForm: Line = ({ agentId }) => ({
  type: "form",
  form_id: RETURN_FORM_ID,
  form_type: "custom_form",
  fields: RETURN_FIELDS.map(({ answer: _, ...field }) => field),
  author_id: agentId,
  visibility: "all",
});

/**
 * The id goes last, so it wins over one that `fillsForm` may have set.
 */
const answersForm: Line = (speakers) => ({
  ...fillsForm("custom_form", RETURN_FIELDS)(speakers),
  ...{ form_id: RETURN_FORM_ID },
});

/**
 * Chats that set one of these as `sourceClientId` come from that channel; the others here leave it
 * out.
 */
const { instagramClientId, smsClientId } = config.omnichannels;

/** Chats with the rarer kinds of events: translations, recordings, replies, forms, skills, tickets and stories. */
export const VARIED_CHATS: ChatScript[] = [
  {
    customer: { name: "Inês Pereira", city: "Porto", visits: 4, pages: ["/plants/pilea"] },
    teamId: Team.Orders,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 170,
        to: 150,
        lines: [
          asksInPortuguese("Bom dia! A minha planta chegou com as folhas amarelas."),
          withFields(answersTranslated("I'm very sorry. Can you send a photo?"), { custom_id: "photo-request" }),
          sendsImage("yellow-leaves.png"),
          sendsFile(VOICE_MESSAGE),
          withFields(asks("Foi tirada hoje."), {
            properties: { chats: { reply_to_id: "photo-request", message_reaction: "👍" } },
          }),
          answersTranslated("Thank you! We'll send a new one tomorrow."),
          sendsForm,
          answersForm,
          asks("ines.pereira@example.com, 912 345 678"),
          sendsFile(textFile("delivery-note.txt", "Order 48177: one pilea, 20 cm\n")),
          sendsFile(textFile("tracking.sh", "# Delivery note 48177\n")),
          withFields(answers("Your return label is on its way."), {
            properties: {
              workflows: {
                workflow_id: idFrom("workflow return label"),
                execution_id: idFrom("sample chat skill run"),
              },
            },
          }),
        ],
      },
    ],
  },
  {
    customer: { name: "Noah Becker", email: "noah.becker@example.com", city: "Berlin", visits: 7, pages: ["/plants"] },
    teamId: Team.Sales,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 60 * 26,
        to: 60 * 26 - 8,
        agentId: Agent.Fern,
        properties: { chats: { resolved: true } },
        summary: {
          status: "ok",
          version: 1,
          content: {
            title: "Plants for a north window",
            summary_bullets: [
              "Noah asked whether a pilea copes with a north window.",
              "Fern offered two plants; the pilea went into the cart.",
            ],
          },
        },
        lines: [
          asks("Is a north window bright enough for a pilea?"),
          runsSkill("Recommend plants", "started"),
          answers("Yes, as long as it stands right on the sill. These two like it there:"),
          offersProducts,
          runsSkill("Recommend plants", "completed"),
          asks("Do you have a voucher for me?"),
          runsSkill("Create voucher", "failed", "The shop didn't respond in time."),
          happens("automation_bot_text_message", "Thanks for chatting with us! We'll e-mail you a transcript."),
        ],
      },
      {
        from: 200,
        to: 185,
        lines: [
          asks("My order is a day late. Could you look into it?"),
          withFields(answers("We're a little busy. Leave your **e-mail address** and we'll get back to you."), {
            properties: { chats: { sent_by: "no_response_form" } },
          }),
          answers(
            "Sorry for the wait, Noah! It's with a second parcel that was damaged, so I've linked you to that case.",
          ),
          reports("ticketing", "ticket_created", { ticket_id: idFrom("ticket Emma Wilson") }),
        ],
      },
    ],
  },
  {
    customer: { name: "Maya Lindqvist", city: "Stockholm", visits: 1, pages: ["/"] },
    sourceClientId: instagramClientId,
    source: {
      ig_account_id: MAIN_ACCOUNT_ID,
      ig_business_account_username: "birchandbloom",
      ig_username: "maya.grows",
      ig_follower_count: 2140,
      ig_is_verified_user: false,
      ig_is_user_follow_business: true,
    },
    teamId: Team.General,
    agentId: Agent.Nora,
    state: "open",
    threads: [
      {
        from: 230,
        to: 226,
        lines: [
          tellsStory("reply", "Is this one still in stock?"),
          answers("It is, Maya! Six are left."),
          tellsStory("mention", "Mentioned you in a story"),
          answers("It looks lovely there 💚"),
        ],
      },
    ],
  },
  {
    customer: { name: "Caleb Moore", city: "Denver", visits: 1, pages: ["/"] },
    sourceClientId: smsClientId,
    teamId: Team.General,
    agentId: Agent.Tom,
    state: "closed",
    threads: [
      {
        from: 60 * 30,
        to: 60 * 30 - 6,
        lines: [
          asks("START"),
          reports("omnichannel", "opted_in"),
          asks("HELP"),
          reports("omnichannel", "help"),
          asks("STOP"),
          reports("omnichannel", "opted_out"),
        ],
      },
    ],
  },
];
