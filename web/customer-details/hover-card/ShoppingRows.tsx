/*
 * Adds a spending row and a cart row to a customer's profile card. Each has its own condition, so
 * a customer without orders and with an empty cart adds nothing to the card.
 */
import { formatMoney } from "@/foundation/format/format-money";
import { countOf } from "@/foundation/format/numbers";
import { Money } from "@/icons/lib/Money";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { ProfileCardRow } from "@/people/profile-card/ProfileCardKit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { formatLifetimeSpend } from "../customer-card/LifetimeSpend";

/** What the customer has spent and what is in their cart, where there is anything to say. */
export function ShoppingRows({ customer }: { customer: Customer }) {
  // A missing list counts as no orders, so the length check below needs no guard.
  const { orders = [] } = customer;
  // The item count decides on the row, not the total, so a cart with items worth nothing is still
  // shown.
  const { cart, itemsCount } = getCartContentFromCustomer(customer);
  return (
    <>
      {orders.length > 0 && <ProfileCardRow icon={Money}>{formatLifetimeSpend(orders)}</ProfileCardRow>}
      {itemsCount > 0 && (
        <ProfileCardRow icon={ShoppingCart}>
          {`${formatMoney(cart.total, cart.currency)} · ${countOf(itemsCount, "item")} in cart`}
        </ProfileCardRow>
      )}
    </>
  );
}
