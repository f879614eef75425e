/*
 * Lets the AI agent in a shopper's chat recommend a matching product after a plant goes into the
 * cart. It gathers the chat, the agent's sales settings, the plant and a complement, and writes
 * only if all of them are there.
 */
import type { Customer, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { findChatOfCustomer } from "../chats/stored-chat";
import { listStoreDiscounts } from "../stores/discounts";
import { PRODUCTS } from "../stores/products";
import { findAssignedAiAgent, writeAsAiAgent } from "./ai-replies";

/** What goes with each plant. The shop's other products name nothing. */
const COMPLEMENTS = [PRODUCTS.pot, PRODUCTS.food];
const isComplement = (title: string) => COMPLEMENTS.some((product) => product.title === title);

/** The AI agent in a shopper's chat suggests what goes with a plant that they have just put into the cart. */
export function suggestComplement(
  backend: Backend,
  shopper: Customer,
  { added, cart }: { added: CustomerOrderLine[]; cart: CustomerOrderLine[] },
): void {
  const chat = findChatOfCustomer(backend.workspace, shopper.id);
  const agent = chat && findAssignedAiAgent(backend, chat);
  const { status, goal } = backend.workspace.salesSettings.get(agent?.id ?? "") ?? {};
  // Whatever isn't a complement counts as a plant, so adding just a pot suggests nothing.
  const plant = added.find(({ title }) => !isComplement(title));
  const isNews = ({ title }: { title: string }) =>
    cart.every((line) => line.title !== title) &&
    !chat?.thread.events.some((event) => event.type === "message" && event.text.includes(title));
  // A product is news if it is neither in the cart nor named in the thread. The pot comes first;
  // with a pot in the cart, the plant food is suggested, and once both are known, nothing is.
  const complement = COMPLEMENTS.find(isNews);
  if (!chat || status !== "active" || !goal || !plant || !complement) return;
  // If the store no longer lists the discount, the suggestion is sent without an offer.
  const discount = listStoreDiscounts(goal.website_uuid).find(({ id }) => id === goal.discount_id);
  const offer = discount ? ` And here is a discount for you: ${discount.title}. ${discount.short_summary}` : "";
  writeAsAiAgent(backend, chat, {
    text: `Good choice! ${complement.title} goes well with your ${plant.title}.${offer}`.trim(),
  });
}
