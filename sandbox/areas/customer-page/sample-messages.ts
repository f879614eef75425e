/*
 * Builds ready-made rich messages from a list of the shop's products. Each entry pairs a display
 * name with a function that returns a template and its elements. The names serve both as the
 * buttons in the shop's tools and as the values that the samples endpoint accepts, and the
 * endpoint adds the event's type, author and visibility.
 */
import type { RichMessageButton, RichMessageElement, RichMessageEvent } from "@/services/agent-chat/chat.types";
import { FRAME_ORIGIN } from "../../core/wire";
import { formatPrice } from "./format-price";
import type { ShopProduct } from "./widget-session.types";

type RichMessage = Pick<RichMessageEvent, "template_id" | "elements">;

const MOMENT_PATH = "/customer/plant-doctor";

/**
 * Without a third argument the text is also the value. The postback id joins type and text, so a
 * "message" button with the text "Some" gets "message Some".
 */
const button = (type: RichMessageButton["type"], text: string, value = text): RichMessageButton => ({
  type,
  text,
  value,
  postback_id: `${type} ${text}`,
  user_ids: [],
});

const toCard = ({ title, variant, price, imageUrl, url }: ShopProduct): RichMessageElement => ({
  title,
  subtitle: [variant, formatPrice(price)].filter(Boolean).join(" · "),
  image: { url: imageUrl, alternative_text: title },
  buttons: [button("message", `Tell me about the ${title.split(" ")[0]}`), button("url", "See it in the shop", url)],
});

/**
 * These buttons all read "View" and would share the id "url View", so the product's id takes its
 * place to tell them apart.
 */
const toProduct = ({ id, title, imageUrl, url }: ShopProduct): RichMessageElement => ({
  title,
  image: { url: imageUrl },
  ecommerce: { product_id: id },
  buttons: [{ ...button("url", "View", url), postback_id: `view ${id}` }],
});

/** Rich messages that integrations and AI agents send, but the agents' composer doesn't. */
export const SAMPLE_MESSAGES = {
  "Quick replies": () => ({
    template_id: "quick_replies",
    elements: [
      {
        title: "How much light does the room get?",
        buttons: ["A lot", "Some", "Hardly any"].map((text) => button("message", text)),
      },
    ],
  }),
  Cards: (products) => ({ template_id: "cards", elements: products.slice(0, 3).map(toCard) }),
  // Of five products, the first two become plain cards and the third a card whose options are the
  // variants of the third to fifth. With two or fewer, that last card is left out.
  Products: (products) => ({
    template_id: "ecommerce",
    elements: [
      ...products.slice(0, 2).map(toProduct),
      ...products.slice(2, 3).map((first) => ({
        ...toProduct(first),
        title: "An easy first plant",
        ecommerce: {
          product_id: first.id,
          label: "Plant",
          options: products.slice(2, 5).map(({ variantId }) => ({ option_id: variantId })),
        },
      })),
    ],
  }),
  "Product list": (products) => ({ template_id: "ecommerce", elements: products.slice(2).map(toProduct) }),
  Moment: () => ({
    template_id: "cards",
    elements: [
      {
        title: "Talk to our plant doctor",
        subtitle: "A free video call of 15 minutes.",
        buttons: [button("webview", "Book a call", `${FRAME_ORIGIN}${MOMENT_PATH}`)],
      },
    ],
  }),
} satisfies Record<string, (products: ShopProduct[]) => RichMessage>;

export const SAMPLE_MESSAGE_KINDS = Object.keys(SAMPLE_MESSAGES) as (keyof typeof SAMPLE_MESSAGES)[];
