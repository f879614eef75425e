import { sortBy } from "es-toolkit";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Workspace } from "../../core/workspace";
import { countSharedWords } from "../knowledge/match-words";
import { describeOrder, findOrder, findOrderNumber } from "../stores/describe-order";
import { listCatalogue } from "../stores/products";
import { AiQuestion } from "./ai-answers";
import { type Conversation, getSkillSettings, hasAsked } from "./conversation";

const MAX_RECOMMENDATIONS = 3;

const ORDER = /\b(?:orders?|ordered|parcel|package|delivery)\b/i;
const STATUS =
  /\b(?:where|when|status|track\w*|arriv\w*|ship\w*|sent|late|yet|still|waiting|happen\w*|my order|order \w*number)\b/i;
const HOW_TO = /\bhow (?:long|do|can|does|much)\b/i;

/** "Where is my order?" is about an order, and so is its number alone in reply to the agent. */
function asksForOrder(conversation: Conversation): boolean {
  const { message } = conversation;
  const hasNumber = findOrderNumber(message) !== undefined;
  if (hasNumber && hasAsked(conversation, AiQuestion.OrderNumber)) return true;
  return ORDER.test(message) && (hasNumber || (STATUS.test(message) && !HOW_TO.test(message)));
}

/** Without a number, a customer asks for the order that they have placed last. */
function describeOrderStatus(workspace: Workspace, conversation: Conversation): string {
  const number = findOrderNumber(conversation.message);
  const order = number ? findOrder(workspace, number) : conversation.customer?.orders?.[0];
  if (!order) return number ? `I can't find the order ${number}. Is the number right?` : AiQuestion.OrderNumber;
  const { displayFulfillmentStatus } = describeOrder(order, workspace.orderStates.get(order.order_id));
  const isShipped = displayFulfillmentStatus !== "UNFULFILLED";
  return `Your order ${order.order_number} ${isShipped ? "has been shipped" : "is being packed"}.`;
}

/** Names the products that the customer's words fit best, or else the first ones. */
function recommendProducts(message: string): string {
  const products = sortBy(listCatalogue(), [({ title }) => -countSharedWords(title, message)]);
  const titles = products.slice(0, MAX_RECOMMENDATIONS).map(({ title }) => title);
  return `You may like these: ${titles.join(", ")}.`;
}

/** What an agent's built-in sales skills reply to a message, if it is for one of them. */
export function answerWithSkill(workspace: Workspace, conversation: Conversation): string | undefined {
  const { agent, message } = conversation;
  const getSettings = (slug: AiAgentSkillSlug) => getSkillSettings(agent, slug);
  const discount = getSettings(AiAgentSkillSlug.DiscountCode);
  if (discount && /\b(?:discounts?|vouchers?|coupons?|promo\w*|cheaper)\b/i.test(message))
    return `Here is a discount code for you: ${discount.name}. ${discount.description}`;
  if (getSettings(AiAgentSkillSlug.GetOrderStatus) && asksForOrder(conversation))
    return describeOrderStatus(workspace, conversation);
  const recommends = getSettings(AiAgentSkillSlug.SalesAdvisor) ?? getSettings(AiAgentSkillSlug.ShopifySalesAdvisor);
  return recommends &&
    /\b(?:recommend\w*|suggest\w*|advi[cs]e|looking for|bestsellers?|(?:gift|present) for)\b/i.test(message)
    ? recommendProducts(message)
    : undefined;
}
