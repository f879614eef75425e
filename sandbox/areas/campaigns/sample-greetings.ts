/*
 * Supplies the greetings of a sample workspace. Small builders fill in the usual values of rules
 * and rich messages, so that an entry states little more than what sets it apart. The finished
 * descriptions are numbered by their position and their rules passed through storeRules. Every
 * call builds new greetings, which matters because the endpoints change stored ones in place.
 * Start and end dates are counted from the day of the call, so a campaign that is over or still to
 * come remains so whenever the sample is made.
 */
import type {
  Greeting,
  GreetingButton,
  GreetingRichMessage,
  GreetingRule,
} from "@/services/configuration/greetings/greetings.types";
import { OWN_ORIGIN } from "../../core/wire";
import { daysAgo } from "../../core/workspace";
import { Team } from "../team/sample";
import { storeRules } from "./stored-greetings";

/**
 * Used for links and also in a url_funnel rule that compares with equals, so there the visitor's
 * page must have this very origin and path.
 */
const SHOP = "https://birchandbloom.example";

/**
 * Midnight UTC of a day relative to today: on 10 March, 6 gives 16 March. A negative number goes
 * back, since daysAgo receives the opposite sign. Cutting off the time makes a campaign begin and
 * end on whole days, whatever the hour at which the sample is created.
 */
const dayFromNow = (days: number) => `${daysAgo(-days).slice(0, 10)}T00:00:00.000000Z`;

/**
 * Page rules get "or", so that a greeting can name several pages, such as the cart and the
 * checkout, though a visitor is on one at a time. Other rules must hold together unless others,
 * which is spread last, changes the condition.
 */
const rule = (
  type: GreetingRule["type"],
  operator: GreetingRule["operator"],
  value: string,
  others?: Partial<GreetingRule>,
): GreetingRule => ({ type, condition: type === "url_current" ? "or" : "and", operator, value, ...others });

/**
 * Rule values are text, hence the conversion. The time runs from the opening of the current page,
 * not from the start of the visit, and the limit is included: after(15) holds at 15 seconds.
 */
const after = (seconds: number) => rule("visit_time_page", "greater_or_equal", String(seconds));
/**
 * Matches part of the URL, so "/cart" also fits an address with a query after it.
 */
const onPage = (part: string) => rule("url_current", "contains", part);

/**
 * The name is that of the picture in the campaign library, without its .svg ending.
 */
const image = (name: string, alternative_text: string) => ({
  url: `${OWN_ORIGIN}/app/campaigns/library/${name}.svg`,
  alternative_text,
});

/**
 * The buttons are left out because richMessage takes them separately and completes them. Within
 * this module the name hides the DOM's global Element type.
 */
type Element = Omit<GreetingRichMessage["elements"][number], "buttons">;

/**
 * Builds a message with a single element, the one that respondToGreeting reads. A button needs
 * only its text: { text: "Brown tips" } becomes a message button that sends "Brown tips" and has
 * the id button_1 if it is second. Anything the button sets itself wins, as it is spread last. The
 * ids are unique within one greeting and repeat in others, which is enough because a press is
 * looked up in the open greeting.
 */
const richMessage = (
  template_id: GreetingRichMessage["template_id"],
  element: Element,
  ...buttons: (Partial<GreetingButton> & { text: string })[]
): GreetingRichMessage => ({
  template_id,
  elements: [
    {
      ...element,
      buttons: buttons.map((button, index) => ({
        postback_id: `button_${index}`,
        type: "message",
        value: button.text,
        role: "default",
        ...button,
      })),
    },
  ],
});

/**
 * Positions matter, since they become the ids: the sample displays refer to greetings 1, 2, 4, 5,
 * 6 and 9, and tests rely on the teams of 2 and 4. Add new entries at the end. When several
 * greetings fit, showGreeting takes the last in its list. In an entry that mixes conditions, such
 * as the plant doctor, the visitor must have been on the page for 15 seconds and also meet one of
 * the three "or" rules.
 */
const describeGreetings = (): Omit<Greeting, "id">[] => [
  {
    name: "Welcome new visitors",
    group: Team.General,
    active: true,
    rules: [rule("visits_number", "equals", "1"), rule("visit_time_site", "greater_or_equal", "20")],
    properties: {
      "greeting-message_text": "Welcome to Birch & Bloom! Shall I help you find the right plant for your home?",
      addon: "message_input",
      trigger_when_offline: "1",
    },
  },
  {
    name: "Help with the olive tree",
    group: Team.Sales,
    active: true,
    rules: [after(10), onPage("/plants/olive-tree")],
    rich_message: richMessage(
      "cards",
      {
        title: "Does an olive tree fit your balcony?",
        subtitle: "Ask us, we know them well.",
        image: image("products", "Three products on a shelf"),
      },
      { text: "Ask a question", value: "I have a question", role: "primary" },
      { text: "Read the care guide", type: "url", value: `${SHOP}/care/olive-tree` },
    ),
    properties: {},
  },
  {
    name: "Spring sale",
    group: Team.Sales,
    active: false,
    type: "announcement",
    active_from: dayFromNow(-280),
    active_until: dayFromNow(-250),
    rules: [rule("pages_view_number", "greater_or_equal", "2")],
    properties: { "greeting-message_text": "15% off all terracotta pots until the end of the month." },
  },
  {
    name: "Before they leave the cart",
    group: Team.Orders,
    active: true,
    rules: [rule("is_mobile", "equals", "0"), onPage("/cart"), onPage("/checkout")],
    properties: {
      "greeting-message_text": "Any question about delivery before you order?",
      addon: "message_input",
      is_exit_intent: "1",
    },
  },
  {
    name: "Plant doctor",
    group: Team.PlantCare,
    active: true,
    rules: [
      after(15),
      rule("url_match_page_view_number", "greater_or_equal", "2", {
        condition: "or",
        urls: [{ url: "/care/", operator: "contains" }],
      }),
      rule("custom_variable", "equals", "support", { condition: "or", session_field: { __intent: "support" } }),
      rule("search_keyword", "contains", "yellow leaves", { condition: "or" }),
    ],
    rich_message: richMessage(
      "quick_replies",
      { title: "Is one of your plants unwell? Tell us what you see." },
      { text: "Yellow leaves" },
      { text: "Brown tips" },
      { text: "Tiny insects" },
    ),
    properties: { addon: "message_input" },
  },
  {
    name: "Newsletter readers' code",
    group: Team.Sales,
    active: true,
    type: "announcement",
    rules: [
      rule("url_referrer", "contains", "newsletter"),
      rule("custom_variable", "equals", "member", { session_field: { club: "member" } }),
    ],
    rich_message: richMessage(
      "cards",
      {
        title: "10% off, for our readers",
        subtitle: "Use this code at checkout.",
        image: image("discount", "A coupon"),
      },
      { text: "BLOOM10", type: "copy" },
      { text: "Shop plants", type: "url", value: `${SHOP}/plants`, role: "primary" },
      { text: "No, thanks", type: "cancel" },
    ),
    properties: { trigger_when_offline: "1" },
  },
  {
    name: "Free delivery week",
    group: Team.General,
    active: true,
    type: "announcement",
    active_from: dayFromNow(6),
    active_until: dayFromNow(13),
    rules: [after(5), rule("geolocation", "equals", "Germany")],
    rich_message: richMessage(
      "cards",
      {
        title: "Free delivery all week",
        subtitle: "On every order, however tall the plant.",
        image: image("delivery", "A delivery van"),
      },
      { text: "See the terms", type: "webview", value: `${SHOP}/shipping`, momentSize: "tall", role: "primary" },
    ),
    properties: {},
  },
  {
    name: "Call us about large orders",
    group: Team.Sales,
    active: false,
    rules: [
      rule("visits_number", "greater_or_equal", "2"),
      rule("ads_traffic", "equals", ""),
      rule("url_funnel", "equals", "", {
        urls: [
          { url: "/plants", operator: "contains" },
          { url: `${SHOP}/shipping`, operator: "equals" },
        ],
      }),
      rule("url_visited", "doesnt_contain", "/checkout"),
    ],
    rich_message: richMessage(
      "cards",
      { title: "Greening a whole office?", subtitle: "We plan, deliver and pot. Let's talk it through." },
      { text: "Call us", type: "phone", value: "+12025550143", role: "primary" },
    ),
    properties: { addon: "message_input" },
  },
  {
    name: "Welcome returning customers",
    group: Team.General,
    active: true,
    rules: [after(8), rule("visits_number", "greater_or_equal", "2")],
    properties: {
      "greeting-message_text": "Welcome back! Shall we pick up where you left off?",
      addon: "message_input",
      trigger_when_offline: "1",
      is_ai_campaign: "1",
      use_case: "USE_CASE_WELCOME_RETURNING_CUSTOMERS",
      created_via: "opportunities",
    },
  },
  // No enabled AI agent is in this team.
  {
    name: "Answer purchase questions",
    group: Team.Sales,
    active: true,
    rules: [after(30), onPage("/checkout")],
    properties: {
      "greeting-message_text": "Unsure about payment, delivery or returns? Ask me anything.",
      addon: "message_input",
      trigger_when_offline: "1",
      is_ai_campaign: "1",
      use_case: "USE_CASE_ANSWER_PURCHASE_QUESTIONS",
      created_via: "opportunities",
    },
  },
];

/**
 * Ids run from 1 to the length of the list without gaps. The workspace state depends on this when
 * it takes the length as the last id given: after ten samples, the first greeting that an agent
 * creates is number 11.
 */
export const createGreetings = (): Greeting[] =>
  describeGreetings().map((greeting, index) => ({ ...greeting, id: index + 1, rules: storeRules(greeting.rules) }));
