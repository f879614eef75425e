/*
 * Holds ready-made skill prompts, grouped by purpose, and finds one by the name used in a link.
 * The groups are plain constant data, so adding an example means adding an entry here. The
 * redirect route looks up the example parameter of its URL and passes the prompt that it finds to
 * the skill builder. When the lookup finds nothing, the route falls back to the prompt in the link
 * itself, and then to an empty string.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AlertSpam } from "@/icons/lib/AlertSpam";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { Calendar } from "@/icons/lib/Calendar";
import { Discount } from "@/icons/lib/Discount";
import { LockBlack } from "@/icons/lib/LockBlack";
import { Objects } from "@/icons/lib/Objects";
import { Package } from "@/icons/lib/Package";
import { Repeat } from "@/icons/lib/Repeat";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Spy } from "@/icons/lib/Spy";
import { Support } from "@/icons/lib/Support";
import { Tag } from "@/icons/lib/Tag";
import { Time } from "@/icons/lib/Time";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";

/**
 * One offered skill. Changing a param breaks the links that already use it, while title, icon and
 * prompt can change without affecting the lookup.
 */
interface CatalogueExample {
  /** Names the example in a link. */
  param: string;
  title: string;
  icon: IconComponent;
  /**
   * The text that the redirect hands to the skill builder. It takes precedence over a prompt in
   * the same link: with example=spam and a prompt of its own, a link opens with the spam example's
   * text.
   */
  prompt: string;
}

/**
 * Groups exist for display and play no part in the lookup. A param therefore has to be unique
 * across all groups, not just within its own.
 */
interface ExampleGroup {
  title: string;
  examples: CatalogueExample[];
}

/** The examples that links and the playbook offer, by what they are for. */
export const EXAMPLE_GROUPS: ExampleGroup[] = [
  {
    title: "Sales",
    examples: [
      {
        param: "checkout-discount",
        title: "Save a sale at the checkout",
        icon: Discount,
        prompt: 'When a customer hesitates on the checkout page, offer a 5% discount code and tag the chat "sales".',
      },
      {
        param: "product-advice",
        title: "Recommend a product",
        icon: ShoppingCart,
        prompt: "When a customer doesn't know what to buy, ask two short questions and recommend a product.",
      },
      {
        param: "book-a-call",
        title: "Offer a consultation",
        icon: Calendar,
        prompt: "When a customer asks about a large order, offer a call and ask for a day that suits them.",
      },
      {
        param: "bundle",
        title: "Suggest what goes with it",
        icon: Objects,
        prompt: "When a customer asks about a product, suggest one that goes well with it.",
      },
    ],
  },
  {
    title: "Orders",
    examples: [
      {
        param: "late-parcel",
        title: "Explain a late parcel",
        icon: Package,
        prompt: "When a parcel is late, apologize to the customer and say what happens next.",
      },
      {
        param: "exchange",
        title: "Start an exchange",
        icon: ArrowsShuffle,
        prompt: "When a customer wants another size or color, ask for the order number and tag the chat as exchange.",
      },
      {
        param: "reorder",
        title: "Order again",
        icon: Repeat,
        prompt: "When a customer wants the same order again, send them a message with the link to their last order.",
      },
    ],
  },
  {
    title: "Support",
    examples: [
      {
        param: "hand-over",
        title: "Hand over difficult questions",
        icon: ArrowForward,
        prompt: "When a customer is upset or asks for a person, transfer the chat to the support team.",
      },
      {
        param: "open-issue",
        title: "Follow up on open issues",
        icon: Support,
        prompt:
          "When a question stays open, tell the customer that the team will write to them and tag the chat as open.",
      },
      {
        param: "topics",
        title: "Tag by topic",
        icon: Tag,
        prompt: "When it's clear what a customer writes about, tag the conversation by its topic.",
      },
      {
        param: "opening-hours",
        title: "Answer outside opening hours",
        icon: Time,
        prompt: "When a customer writes outside our opening hours, tell them when the team is back.",
      },
      {
        param: "how-to",
        title: "Share a tip",
        icon: TipsAndUpdates,
        prompt: "When a customer has received a product, send them a message with a tip on how to use it.",
      },
    ],
  },
  {
    title: "Safety",
    examples: [
      {
        param: "account-access",
        title: "Help with a locked account",
        icon: LockBlack,
        prompt: "When a customer can't log in, send them a message with the steps for a new password.",
      },
      {
        param: "fraud",
        title: "Report a suspicious order",
        icon: Spy,
        prompt: "When an order looks suspicious, tag the conversation as fraud and assign it to the right team.",
      },
      {
        param: "spam",
        title: "Stop spam",
        icon: AlertSpam,
        prompt: "When a message is advertising, mark it as spam and close it.",
      },
    ],
  },
];

/**
 * Gives undefined for a missing, empty or unknown name instead of throwing, which lets the caller
 * chain its fallbacks with ?. and ??. It accepts null because URLSearchParams.get returns null for
 * an absent parameter.
 */
export function findSkillExampleByParam(param: string | null): CatalogueExample | undefined {
  // Only the incoming name is normalized, so " Late-Parcel " becomes "late-parcel" and matches.
  // The params in the catalogue must themselves be lowercase and without outer spaces, or no link
  // could reach them. A null name becomes undefined, which equals no param.
  const wanted = param?.trim().toLowerCase();
  // The groups are flattened in their written order and the first match wins, so a duplicate param
  // would hide the later example.
  return EXAMPLE_GROUPS.flatMap(({ examples }) => examples).find((example) => example.param === wanted);
}
