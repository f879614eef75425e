/*
 * Describes the use cases that the player shows, as plain data. Each has a story for the sample
 * conversation and three cards, in the order control, knowledge, skills, which name the features
 * behind it. A card's target is a section and a tab, by which it can lead to the part of the page
 * that explains the feature. The permission affects a single target and no text.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Calendar } from "@/icons/lib/Calendar";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Support } from "@/icons/lib/Support";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import type { Conversation } from "./ConversationIllustration";
import { WalkthroughSectionId, type WalkthroughTarget } from "./walkthrough-navigation";

export interface UseCaseCard {
  /**
   * Also the React key of a card, so a use case can have just one card of each type.
   */
  type: "control" | "knowledge" | "skills";
  /** One or two. */
  names: string[];
  /** One for each name. */
  details: string[];
  /**
   * The compiler checks the section, but the tab id is a plain string. It has to equal the id of a
   * tab in that section, because a request for an unknown tab leaves the selection as it was.
   */
  target: WalkthroughTarget;
}

export interface WalkthroughUseCase {
  /**
   * Used as a React key and as part of the element ids of the tab and its panel, so it has to be
   * unique in the list.
   */
  id: string;
  label: string;
  icon: IconComponent;
  story: Conversation;
  cards: UseCaseCard[];
}

/**
 * One object for the sales and the support use case, so an edit changes both cards.
 */
const WEBSITE_CONTENT: UseCaseCard = {
  type: "knowledge",
  names: ["Website content"],
  details: ["AI Agent answers questions about products, shipping, and returns using your website content."],
  target: { sectionId: WalkthroughSectionId.Knowledge, tabId: "websites" },
};

/**
 * The order of the list is the order of play: after "scale-support" the player wraps around to
 * "grow-sales". The last skills card leads to "track-orders" with the permission and to
 * "prevent-cancellations" without it, because the skill presets contain order tracking only in the
 * first case. Apart from the shared website card, the objects are new on each call, so they
 * shouldn't be compared by identity.
 */
export const getUseCases = (hasAccessToZideVazOnly: boolean): WalkthroughUseCase[] => [
  {
    id: "grow-sales",
    label: "Grow sales",
    icon: TrendingUp,
    story: {
      tone: "green",
      messages: ["Which plant survives a dark hall?", "The ZZ plant. Want to see two sizes?", "The small one, please."],
      outcome: { icon: ShoppingCart, label: "Added to the cart" },
    },
    cards: [
      {
        type: "control",
        names: ["Routing rules"],
        details: ["Routes chats to your AI Agent based on the pages visitors browse."],
        target: { sectionId: WalkthroughSectionId.ChatHandling, tabId: "routing-rules" },
      },
      WEBSITE_CONTENT,
      {
        type: "skills",
        names: ["Welcome message", "Recommend products"],
        details: ["Greets customers with a personalized message", "Compares products and recommends the best fit"],
        target: { sectionId: WalkthroughSectionId.Skills, tabId: "recommend-products" },
      },
    ],
  },
  {
    id: "qualify-leads",
    label: "Qualify leads",
    icon: TargetArrow,
    story: {
      tone: "purple",
      messages: ["Do you plant whole offices?", "We do. How many desks do you have?", "About sixty, on two floors."],
      outcome: { icon: Calendar, label: "Consultation booked" },
    },
    cards: [
      {
        type: "control",
        names: ["Handle follow-ups"],
        details: ["Your AI Agent creates a ticket when a conversation needs follow-up from a teammate."],
        target: { sectionId: WalkthroughSectionId.ChatHandling, tabId: "follow-ups" },
      },
      {
        type: "knowledge",
        names: ["Files and articles"],
        details: ["AI Agent follows your internal guidelines to schedule demos and consultations."],
        target: { sectionId: WalkthroughSectionId.Knowledge, tabId: "files" },
      },
      {
        type: "skills",
        names: ["Collect customer details", "Book consultations"],
        details: ["Asks for the customer’s name and email", "Helps customers book consultations"],
        target: { sectionId: WalkthroughSectionId.Skills, tabId: "collect-customer-details" },
      },
    ],
  },
  {
    id: "scale-support",
    label: "Scale support",
    icon: Support,
    story: {
      tone: "blue",
      messages: ["Where is my order?", "On its way. It arrives tomorrow.", "Great, thank you!"],
      outcome: { icon: Package, label: "Solved without a wait" },
    },
    cards: [
      {
        type: "control",
        names: ["Handle chats after hours"],
        details: ["Your AI Agent handles chats when teammates are unavailable."],
        target: { sectionId: WalkthroughSectionId.ChatHandling, tabId: "after-hours" },
      },
      WEBSITE_CONTENT,
      {
        type: "skills",
        names: ["Track order status", "Prevent cancellations"],
        details: ["Checks order status and shares updates", "Offers special deals to keep customers"],
        target: {
          sectionId: WalkthroughSectionId.Skills,
          tabId: hasAccessToZideVazOnly ? "track-orders" : "prevent-cancellations",
        },
      },
    ],
  },
];
