/*
 * Holds the script for sample support chats: what customers ask, what they get as a reply, and the
 * odds and labels that go with each subject. Each entry of TOPICS pairs a script with its weight
 * and is built by one helper, which also derives the id from the name. Subjects come from a fixed
 * list, so the compiler rejects a topic whose subject isn't one of its options. The follow-ups and
 * rating comments at the end name no topic, so they can go with an exchange from any of them.
 * Nothing here draws at random; this is only the data.
 */
import { idFrom } from "../../core/ids";
import { Team } from "../team/sample";
import type { ChatTopic } from "./history.types";
import type { Weighted } from "./random";

/**
 * Both chances are fractions between 0 and 1, not percentages. In the data below, saleChance runs
 * from 0.02 for damaged parcels to 0.48 for pots, and satisfaction from 0.7 to 0.95.
 */
export interface TopicScript extends ChatTopic {
  /**
   * Set separately from the subject, which doesn't imply a team: "Pots and sizes" and "Gift cards"
   * share the subject "Choosing a plant", but one goes to Sales and the other to General.
   */
  teamId: number;
  /**
   * May be empty, as for "Gift cards", or hold several, as for "Damaged on arrival".
   */
  tags: string[];
  /** The option that the customer picks in the pre-chat form. */
  subject: (typeof SUBJECTS)[number];
  /** How likely an order follows. */
  saleChance: number;
  /** How likely a rating is a good one. */
  satisfaction: number;
  /**
   * Each pair stands on its own, so a reply has to make sense without the pairs before it. Topics
   * have between one and three of them; code that picks several must cope with a topic that has
   * just one, such as "Pests".
   */
  exchanges: [question: string, reply: string][];
}

/**
 * `as const` keeps the exact strings in the type. Without it, the type of `subject` above would
 * widen to string, and a misspelt subject would compile. Renaming an option here therefore breaks
 * each topic that still uses the old wording.
 */
export const SUBJECTS = ["Choosing a plant", "An order", "Plant care", "An order for my business"] as const;

/**
 * The name is also the input for the id, so renaming a topic changes what its id is made from, and
 * two topics of the same name would pass the same input. The script's type omits both fields, as
 * the spread comes last and would otherwise overwrite them. `as const` makes the result a pair of
 * script and weight instead of an array that mixes the two.
 */
const topic = (name: string, weight: number, script: Omit<TopicScript, "id" | "name">) =>
  [{ id: idFrom(`topic ${name}`), name, ...script }, weight] as const;

/**
 * The weights are relative and add up to 110, not 100. Taken as shares, "Delivery status" with 22
 * stands for 22 / 110, a fifth of the chats, and "Back in stock" with 2 for just under 2%. A new
 * topic thus lowers the share of all others without any change to their numbers.
 */
export const TOPICS: Weighted<TopicScript> = [
  topic("Delivery status", 22, {
    description: "Customers ask where their parcel is and when it will arrive.",
    teamId: Team.General,
    tags: ["delivery"],
    subject: "An order",
    saleChance: 0.04,
    satisfaction: 0.84,
    exchanges: [
      ["My parcel was due yesterday. Where is it?", "It's at your local depot and goes out for delivery tomorrow."],
      [
        "How long does delivery take?",
        "Two to four working days. We don't ship on Fridays, so no plant waits in a depot.",
      ],
      ["Can I still change the delivery address?", "Yes, until the parcel is packed. Open the order and choose Edit."],
    ],
  }),
  topic("Choosing a plant", 20, {
    description: "Customers look for a plant that suits their room, light or pets.",
    teamId: Team.General,
    tags: [],
    subject: "Choosing a plant",
    saleChance: 0.42,
    satisfaction: 0.95,
    exchanges: [
      ["Which plant copes with a dark hallway?", "A ZZ plant or a snake plant. Both are happy with very little light."],
      ["I have a cat. Which plants are safe?", "Pilea, calathea and the parlour palm are all safe for cats."],
      [
        "I need a gift for someone who forgets to water.",
        "A snake plant forgives a month of neglect, and we can wrap it.",
      ],
    ],
  }),
  topic("Watering and yellow leaves", 17, {
    description: "Customers describe a struggling plant and ask how to care for it.",
    teamId: Team.PlantCare,
    tags: ["care"],
    subject: "Plant care",
    saleChance: 0.1,
    satisfaction: 0.93,
    exchanges: [
      [
        "The lower leaves of my monstera are turning yellow.",
        "That's usually too much water. Let the soil dry out first.",
      ],
      ["How often should I water an olive tree indoors?", "About every ten days, once the top of the soil is dry."],
      ["My calathea has crispy edges.", "The air is too dry. Keep it away from the radiator and use rain water."],
    ],
  }),
  topic("Damaged on arrival", 9, {
    description: "A plant or a pot was damaged in transit.",
    teamId: Team.Orders,
    tags: ["damaged", "complaint"],
    subject: "An order",
    saleChance: 0.02,
    satisfaction: 0.7,
    exchanges: [
      [
        "The pot arrived in three pieces.",
        "I'm sorry! A new one leaves us tomorrow, and you needn't send anything back.",
      ],
      ["The box was soaked and two stems are broken.", "That shouldn't happen. I've ordered a replacement for you."],
    ],
  }),
  topic("Returns and refunds", 9, {
    description: "Customers want to return an order or are waiting for their money.",
    teamId: Team.Orders,
    tags: ["return", "refund"],
    subject: "An order",
    saleChance: 0.05,
    satisfaction: 0.76,
    exchanges: [
      [
        "The plant is larger than I thought. Can I return it?",
        "Of course, within 30 days. The label is in the parcel.",
      ],
      ["When will I get my refund?", "We issued it this morning. It takes up to three working days."],
    ],
  }),
  topic("Pots and sizes", 10, {
    description: "Customers ask which pot fits a plant, and what is in stock.",
    teamId: Team.Sales,
    tags: [],
    subject: "Choosing a plant",
    saleChance: 0.48,
    satisfaction: 0.92,
    exchanges: [
      ["Which pot fits the 120 cm olive tree?", "The 32 cm terracotta one. It leaves the roots room for two years."],
      [
        "Do the terracotta pots come with a saucer?",
        "From 17 cm on they do. For smaller ones you can add one in the cart.",
      ],
    ],
  }),
  topic("Payment and invoices", 8, {
    description: "Questions about payment methods, discount codes and invoices.",
    teamId: Team.General,
    tags: ["invoice"],
    subject: "An order",
    saleChance: 0.22,
    satisfaction: 0.85,
    exchanges: [
      ["Where do I find my invoice?", "Under Orders in your account. It's also attached to the shipping e-mail."],
      ["My discount code isn't accepted.", "Codes don't apply to items on sale. It works for the rest of your cart."],
    ],
  }),
  topic("Plants for businesses", 5, {
    description: "Offices, cafés and hotels ask for larger quantities and trade prices.",
    teamId: Team.Sales,
    tags: ["business"],
    subject: "An order for my business",
    saleChance: 0.35,
    satisfaction: 0.94,
    exchanges: [
      [
        "We need thirty plants for our new office.",
        "From 25 pieces on we take 15% off. I'll e-mail you an offer today.",
      ],
      ["Do you deliver to restaurants every month?", "We do, and we swap any plant that looks tired at no charge."],
    ],
  }),
  topic("Gift cards", 3, {
    description: "Customers want to give a plant, and ask about gift cards and greetings.",
    teamId: Team.General,
    tags: [],
    subject: "Choosing a plant",
    saleChance: 0.4,
    satisfaction: 0.95,
    exchanges: [
      ["Do you sell gift cards?", "We do, from 20 to 200. They arrive by e-mail and are valid for two years."],
    ],
  }),
  topic("Pests", 3, {
    description: "Customers have found insects on a plant and ask how to get rid of them.",
    teamId: Team.General,
    tags: [],
    subject: "Plant care",
    saleChance: 0.1,
    satisfaction: 0.88,
    exchanges: [
      [
        "There are tiny flies around my plant.",
        "Those are fungus gnats. Let the soil dry out, and put up a sticky trap.",
      ],
    ],
  }),
  topic("Back in stock", 2, {
    description: "Customers ask when a sold-out plant will be available again.",
    teamId: Team.General,
    tags: [],
    subject: "Choosing a plant",
    saleChance: 0.15,
    satisfaction: 0.8,
    exchanges: [
      ["When is the large monstera back in stock?", "Next week. Choose Notify me on its page, and we'll e-mail you."],
    ],
  }),
  topic("Shipping abroad", 2, {
    description: "Customers ask which countries the shop delivers to, and what it costs.",
    teamId: Team.General,
    tags: ["delivery"],
    subject: "An order",
    saleChance: 0.2,
    satisfaction: 0.78,
    exchanges: [
      ["Do you ship outside the EU?", "Only pots and tools, I'm afraid. Live plants need a health certificate."],
    ],
  }),
];

/**
 * Same shape as a topic's exchanges, so they can be appended to those. Keep the replies free of
 * anything that holds for one topic only.
 */
export const FOLLOW_UPS: [question: string, reply: string][] = [
  ["Could you send me that by e-mail as well?", "Of course, you'll get a transcript of this chat."],
  ["Is there anything else I should know?", "That's all. Write to us any time if something comes up."],
  ["Great, thank you!", "You're welcome. Have a lovely day!"],
];

/**
 * The keys match the two outcomes that a topic's `satisfaction` weighs. The lists differ in
 * length, four and three, so an index must be drawn from the list it is used on.
 */
export const COMMENTS = {
  good: ["Quick and friendly.", "Exactly what I needed to know.", "You really know your plants!", "Solved in minutes."],
  bad: ["I had to wait too long.", "That didn't answer my question.", "I expected a better offer."],
};
