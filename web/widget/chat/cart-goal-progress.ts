/*
 * Compares a cart with a goal set by quantity or by subtotal, and turns the result into a progress
 * from 0 to 1 with a sentence for the customer.
 */
import { formatMoney } from "@/foundation/format/format-money";
import { countOf } from "@/foundation/format/numbers";
import type { WidgetCart } from "../store/application.types";
import type { CartGoal } from "../store/records.types";

function describeReward({ type, amount, percentage, currency }: CartGoal["reward"]): string {
  if (type === "free_shipping") return "free shipping";
  if (type === "fixed_amount_discount" && amount) return `${formatMoney(amount, currency)} off`;
  return percentage ? `${percentage}% off` : "a discount";
}

/**
 * With a quantity of 3 and 2 items in the cart, the progress is 2/3 and "1 more item" remains.
 * Past the goal the remainder is zero or negative, but the caller then leaves it out.
 */
function measure({ threshold }: CartGoal, cart: WidgetCart) {
  if (threshold.type !== "minimum_subtotal") {
    const missing = threshold.quantity - cart.count;
    return { progress: cart.count / threshold.quantity, remaining: countOf(missing, "more item") };
  }
  // A missing subtotal falls back to the total. Amounts in different currencies are not converted,
  // so they give no result.
  const amount = cart.subtotal ?? cart.total;
  if (threshold.currency !== cart.currency || !Number.isFinite(amount)) return undefined;
  return { progress: amount / threshold.amount, remaining: formatMoney(threshold.amount - amount, threshold.currency) };
}

/** How close the cart is to the shop's offer; undefined when the two can't be compared. */
export function cartGoalProgress(goal: CartGoal | null | undefined, cart: WidgetCart | null) {
  if (!goal || !cart?.count) return undefined;
  if (goal.reward.type === "fixed_amount_discount" && goal.reward.currency !== cart.currency) return undefined;
  const measured = measure(goal, cart);
  if (!measured) return undefined;
  const reward = describeReward(goal.reward);
  return measured.progress < 1
    ? {
        isReached: false,
        progress: Math.max(0, measured.progress),
        label: `Add ${measured.remaining} to get ${reward}`,
      }
    : { isReached: true, progress: 1, label: `You've unlocked ${reward}!` };
}
