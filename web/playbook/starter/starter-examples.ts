/*
 * Holds fixed example skills in two lists, plus a list of applications. An example carries a
 * prompt in plain words, and its apps name the outside services which that prompt mentions, so a
 * prompt about nothing but tickets, chats or tags has an empty list. Both lists fit
 * useSkillExamples, which looks an id up in the listed examples and then in the rotator ones; ids
 * therefore have to differ across the two lists, not just within one. The prompt is what that hook
 * writes into the composer when an example is accepted.
 */
import { Chats } from "@/icons/lib/Chats";
import { Flag } from "@/icons/lib/Flag";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Star } from "@/icons/lib/Star";
import { Tag } from "@/icons/lib/Tag";
import { Time } from "@/icons/lib/Time";
import { WorkflowApp } from "@/services/workflows/workflows-api.types";
import type { ListedExample, RotatorExample } from "./skill-example";

/**
 * The prefix keeps these ids apart from the listed examples, which useSkillExamples searches
 * first: with a shared id, it would take the listed prompt instead. When a prompt changes to
 * another service, apps has to change with it, since the hook derives the lit applications from
 * apps and not from the text.
 */
export const ROTATOR_EXAMPLES: RotatorExample[] = [
  {
    id: "rotator-tickets",
    headline: "Turn conversations into tickets.",
    apps: [],
    prompt:
      "When a chat ends and the issue is still open, create a ticket with a short summary and assign it to the support team.",
  },
  {
    id: "rotator-shopify",
    headline: "Look up orders in Shopify.",
    apps: [WorkflowApp.Shopify],
    prompt:
      "When a customer asks about an order, find it in Shopify by their email and reply with its status and tracking link.",
  },
  {
    id: "rotator-slack",
    headline: "Alert your team in Slack.",
    apps: [WorkflowApp.Slack],
    prompt:
      "When a chat is rated bad, notify the account owner in Slack with a link to the chat and the customer's comment.",
  },
  {
    id: "rotator-openai",
    headline: "Summarize long chats with AI.",
    apps: [WorkflowApp.OpenAI],
    prompt:
      "When a chat ends after more than 15 messages, write a summary of three lines with OpenAI and add it as a note on the customer.",
  },
  {
    id: "rotator-mailchimp",
    headline: "Win back customers by email.",
    apps: [WorkflowApp.Mailchimp],
    prompt: "When a customer hasn't answered for two weeks, add them to the list for our next offer in Mailchimp.",
  },
  {
    id: "rotator-hubspot",
    headline: "Turn chats into HubSpot leads.",
    apps: [WorkflowApp.HubSpot],
    prompt:
      "When a visitor asks about pricing or a demo, create a contact in HubSpot with their email and the transcript.",
  },
];

/**
 * Order matters, because useSkillExamples shows five at a time. With these seven entries, the
 * first page runs from late-parcel to newsletter, the second starts at review and wraps round to
 * new-lead, and the third starts at topics. The paging test expects topics on the first page and
 * not on the second.
 */
export const STARTER_EXAMPLES: ListedExample[] = [
  {
    id: "late-parcel",
    title: "Apologize for late parcels",
    icon: Package,
    apps: [WorkflowApp.Shopify],
    prompt:
      "When a ticket is about a late parcel, find the order in Shopify, apologize to the customer and tag the ticket.",
  },
  {
    id: "complaint",
    title: "Escalate complaints",
    icon: Flag,
    apps: [WorkflowApp.Slack],
    prompt: "When a ticket is a complaint, set it to urgent, assign it to the right team and tell them in Slack.",
  },
  {
    id: "new-lead",
    title: "Save new leads",
    icon: Chats,
    apps: [WorkflowApp.HubSpot, WorkflowApp.Slack],
    prompt:
      "When a visitor leaves their email in a chat, update the contact in HubSpot and post it in the sales channel in Slack.",
  },
  {
    id: "topics",
    title: "Tag tickets by topic",
    icon: Tag,
    apps: [],
    prompt: "When a ticket comes in, tag it by its topic and assign it to the team for that topic.",
  },
  {
    id: "newsletter",
    title: "Invite buyers to the newsletter",
    icon: ShoppingCart,
    apps: [WorkflowApp.Mailchimp],
    prompt: "When a customer has placed their first order, thank them and add them to the newsletter in Mailchimp.",
  },
  {
    id: "review",
    title: "Ask happy customers for a review",
    icon: Star,
    apps: [],
    prompt: "When a ticket is solved and the customer is happy, write to them and ask for a review.",
  },
  {
    id: "follow-up",
    title: "Follow up on quiet tickets",
    icon: Time,
    apps: [],
    prompt:
      "When a customer hasn't answered for three days, write a friendly message that asks whether they still need help.",
  },
];

/** The applications that skills work with. */
export const WORKS_WITH: WorkflowApp[] = [
  WorkflowApp.Shopify,
  WorkflowApp.HubSpot,
  WorkflowApp.Slack,
  WorkflowApp.Mailchimp,
  WorkflowApp.Salesforce,
  WorkflowApp.Klaviyo,
  WorkflowApp.BigCommerce,
  WorkflowApp.OpenAI,
];
