import { sortBy } from "es-toolkit";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Workspace } from "../../core/workspace";
import { countSharedWords } from "../knowledge/match-words";
import type { Passage } from "../knowledge/passages";
import { describeOrder, findOrder, findOrderNumber } from "../stores/describe-order";
import { listCatalogue } from "../stores/products";
import { AiQuestion } from "./ai-answers";
import { type Conversation, getSkillSettings, hasAsked } from "./conversation";

const MAX_RECOMMENDATIONS = 3;

const ORDER_STATUS = /\b(?:where|when|status|track)\b.*\bmy (?:order|parcel)\b/i;

/** "Where is my order?" is about an order, and so is its number alone in reply to the agent. */
function asksForOrder(conversation: Conversation): boolean {
  const { message } = conversation;
  const hasNumber = findOrderNumber(message) !== undefined;
  const isAsked = hasAsked(conversation, AiQuestion.OrderNumber) || hasAsked(conversation, AiQuestion.OrderNumberAgain);
  if (hasNumber && (isAsked || !/\p{L}/u.test(message))) return true;
  return ORDER_STATUS.test(message) || (hasNumber && /\border\b/i.test(message));
}

/** Without a number, a customer asks for the order that they have placed last. */
function describeOrderStatus(workspace: Workspace, conversation: Conversation): string {
  const number = findOrderNumber(conversation.message);
  const order = number ? findOrder(workspace, number) : conversation.customer?.orders?.[0];
  if (!order)
    return number ? `I can't find the order ${number}. ${AiQuestion.OrderNumberAgain}` : AiQuestion.OrderNumber;
  const { displayFulfillmentStatus } = describeOrder(order, workspace.orderStates.get(order.order_id));
  const isShipped = displayFulfillmentStatus !== "UNFULFILLED";
  return `Your order ${order.order_number} ${isShipped ? "has been shipped" : "is being packed"}.`;
}

/** Names the products that the text is about, or else the first ones. */
function recommendProducts(text: string): string {
  // Nearly everything in the shop is about plants.
  const words = text.replace(/\bplants?\b/gi, "");
  const products = sortBy(listCatalogue(), [({ title }) => -countSharedWords(title, words)]);
  const titles = products.slice(0, MAX_RECOMMENDATIONS).map(({ title }) => title);
  return `You may like these: ${titles.join(", ")}.`;
}

const DISCOUNT = /\b(?:discount|voucher|coupon)s?\b/i;

/** The code that somebody has given the agent comes before whatever else it could say about discounts. */
export function offerDiscount({ agent, message }: Conversation): string | undefined {
  const discount = getSkillSettings(agent, AiAgentSkillSlug.DiscountCode);
  return discount && DISCOUNT.test(message)
    ? `Here is a discount code for you: ${discount.name}. ${discount.description}`
    : undefined;
}

const ADVICE = /\b(?:recommend|suggest|advice|looking for)\b/i;

/** What an agent's built-in sales skills reply to a message, if it is for one of them. */
export function answerWithSkill(
  workspace: Workspace,
  conversation: Conversation,
  known?: Pick<Passage, "text">,
): string | undefined {
  const { agent, message } = conversation;
  const getSettings = (slug: AiAgentSkillSlug) => getSkillSettings(agent, slug);
  if (getSettings(AiAgentSkillSlug.GetOrderStatus) && asksForOrder(conversation))
    return describeOrderStatus(workspace, conversation);
  const recommends = getSettings(AiAgentSkillSlug.SalesAdvisor) ?? getSettings(AiAgentSkillSlug.ShopifySalesAdvisor);
  return recommends && ADVICE.test(message) ? recommendProducts(`${message} ${known?.text ?? ""}`) : undefined;
}
