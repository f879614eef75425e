/*
 * Answers a message with one of the agent's enabled sales skills, or else from its knowledge.
 * `answerAsAiAgent` tries `answerWithSkill` first, and a skill's text is returned with the status
 * `NotNeeded`, so the knowledge is not searched at all. The skills look at the current message
 * alone and keep no state between calls.
 */
import { type AiAgentRecord, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { ReplyKnowledgeStatus } from "@/services/copilot/reply-suggestions.types";
import type { Workspace } from "../../core/workspace";
import { answerFromKnowledge, type KnowledgeAnswer } from "../knowledge/answer-from-knowledge";
import { describeOrder, listOrders } from "../stores/describe-order";
import { listCatalogue } from "../stores/products";

const MAX_RECOMMENDATIONS = 3;

function describeOrderStatus(workspace: Workspace, message: string): string {
  // Takes the first run of at least four digits, so "2 plants in order 48190" gives 48190 and
  // skips the 2.
  const [number] = message.match(/\d{4,}/) ?? [];
  if (!number) return "What's the number of your order?";
  // Matches part of the stored number, because that may carry a prefix: 48190 finds "#48190". An
  // order without a number never matches.
  const order = listOrders(workspace).find(({ order_number = "" }) => order_number.includes(number));
  if (!order) return `I can't find the order ${number}. Is the number right?`;
  const { displayFulfillmentStatus } = describeOrder(order, workspace.orderStates.get(order.order_id));
  // Any status other than `UNFULFILLED` is told as shipped, including a partial one.
  const isShipped = displayFulfillmentStatus !== "UNFULFILLED";
  return `Your order ${order.order_number} ${isShipped ? "has been shipped" : "is being packed"}.`;
}

/** What an agent's built-in sales skills reply to a message, if it is for one of them. */
function answerWithSkill(workspace: Workspace, { skills }: AiAgentRecord, message: string): string | undefined {
  // The order of the checks below decides when several fit: "a discount on my order" gets the
  // code, not the order's status.
  const isOn = (slug: AiAgentSkillSlug) => skills[slug]?.enabled === true;
  if (isOn(AiAgentSkillSlug.DiscountCode) && /\b(discount|voucher|coupon|promo)/i.test(message)) {
    const { name, description } = skills[AiAgentSkillSlug.DiscountCode]?.settings ?? {};
    return `Here is a discount code for you: ${name}. ${description}`;
  }
  if (isOn(AiAgentSkillSlug.GetOrderStatus) && /\border\b/i.test(message))
    return describeOrderStatus(workspace, message);
  const recommends = isOn(AiAgentSkillSlug.SalesAdvisor) || isOn(AiAgentSkillSlug.ShopifySalesAdvisor);
  if (recommends && /\b(recommend|suggest|looking for)/i.test(message)) {
    const titles = listCatalogue().map(({ title }) => title);
    return `You may like these: ${titles.slice(0, MAX_RECOMMENDATIONS).join(", ")}.`;
  }
  return undefined;
}

/** An agent's skills come before what it has learned. */
export function answerAsAiAgent(
  workspace: Workspace,
  agent: AiAgentRecord,
  asked: Omit<Parameters<typeof answerFromKnowledge>[1], "agentId">,
): KnowledgeAnswer {
  const text = answerWithSkill(workspace, agent, asked.message);
  // `asked` cannot replace the agent's id, since its type leaves `agentId` out.
  return text
    ? { status: ReplyKnowledgeStatus.NotNeeded, text }
    : answerFromKnowledge(workspace, { agentId: agent.id, ...asked });
}
