/*
 * Picks the reply of an agent's sales skills to a customer's message, or returns `undefined` so
 * that the caller can answer in another way. Discount codes are tried first, then recommendations,
 * then orders, each only if its skill is on and the message fits. The order skill also looks at
 * the agent's last reply, which lets a bare number count as an answer.
 */
import { sortBy } from "es-toolkit";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Workspace } from "../../core/workspace";
import { countSharedWords } from "../knowledge/match-words";
import { describeDelivery, findOrder, findOrderNumber } from "../stores/describe-order";
import { listCatalogue } from "../stores/products";
import { AiQuestion } from "./ai-answers";
import { type Conversation, getSkillSettings, hasAsked } from "./conversation";

const MAX_RECOMMENDATIONS = 3;

const DISCOUNT = /\b(?:discount|voucher|coupon)/i;
/**
 * "When will my order be shipped?" fits, while "Do you ship orders to Norway?" does not and is
 * left to other answers.
 */
const ORDER_STATUS = /\b(?:where|when)\b.*\bmy order\b/i;
const ADVICE = /\b(?:recommend|looking for)\b/i;

/** Without a number, a customer asks for the order that they have placed last. */
function describeOrderStatus(workspace: Workspace, conversation: Conversation): string | undefined {
  const { message, customer } = conversation;
  const number = findOrderNumber(message);
  const order = number ? findOrder(workspace, number) : customer?.orders?.[0];
  // A number that belongs to an order is enough by itself. An unknown one, such as 12345, counts
  // only right after the agent has asked for it, as it could otherwise be a postcode or a price.
  const isMeant = number ? order || hasAsked(conversation, AiQuestion.OrderNumber) : ORDER_STATUS.test(message);
  if (!isMeant) return undefined;
  // The question has to stay at the very end, because `hasAsked` compares the end of the last
  // reply.
  if (!order) return `${number ? `I can't find the order ${number}. ` : ""}${AiQuestion.OrderNumber}`;
  return `Your order ${order.order_number} ${describeDelivery(workspace, order)}.`;
}

/** Names the products that the text is about, or else the first ones. */
function recommendProducts(text: string): string {
  // Only the first word of each title is compared. The count is negated to put the best match
  // first, and ties keep the catalogue's order.
  const products = sortBy(listCatalogue(), [({ title }) => -countSharedWords(title.split(" ")[0] ?? "", text)]);
  const titles = products.slice(0, MAX_RECOMMENDATIONS).map(({ title }) => title);
  return `You may like these: ${titles.join(", ")}.`;
}

/** What the agent's built-in sales skills reply to a message, if it is for one of them. */
export function answerWithSkill(workspace: Workspace, conversation: Conversation, known = ""): string | undefined {
  const { agent, message } = conversation;
  const getSettings = (slug: AiAgentSkillSlug) => getSkillSettings(agent, slug);
  const discount = getSettings(AiAgentSkillSlug.DiscountCode);
  if (discount && DISCOUNT.test(message))
    return `Here is a discount code for you: ${discount.name}. ${discount.description}`;
  const recommends = getSettings(AiAgentSkillSlug.SalesAdvisor) ?? getSettings(AiAgentSkillSlug.ShopifySalesAdvisor);
  // `known` widens the text to compare with, but does not decide whether advice was asked for.
  if (recommends && ADVICE.test(message)) return recommendProducts(`${message} ${known}`);
  return getSettings(AiAgentSkillSlug.GetOrderStatus) && describeOrderStatus(workspace, conversation);
}
