import type { RichMessageElement } from "@/services/agent-chat/chat.types";

const UUID = "[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}";
const VIEW_PRODUCT = new RegExp(`^view_product(#${UUID})?$`);
const ADD_TO_CART = new RegExp(`^add_to_cart(#${UUID})?$`);

function findButton({ buttons = [] }: RichMessageElement, id: RegExp) {
  return buttons.find((button) => id.test(button.postback_id ?? ""));
}

export const getProductUrl = (element: RichMessageElement): string | undefined =>
  findButton(element, VIEW_PRODUCT)?.value;

/** What the customer has done with an offered product. */
export function getProductLabel(element: RichMessageElement, customerId: string): "Added" | "Viewed" | undefined {
  if (findButton(element, ADD_TO_CART)?.user_ids?.includes(customerId)) return "Added";
  return findButton(element, VIEW_PRODUCT)?.user_ids?.includes(customerId) ? "Viewed" : undefined;
}
