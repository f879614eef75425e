/*
 * Turns the agent's rich elements, in the snake case of the API, into the camel-case cards of the
 * widget. Elements that can't be shown are left out, and a message with no card left becomes
 * undefined, so that the caller can skip it.
 */
import type { AiAgentRichElement } from "@/services/ai-agents/ai-agents.types";
import type { WidgetRichCard } from "@/widget/preview/preview.types";

/** Returns nothing for a card without a title or an image, which the widget can't show. */
export function toWidgetRichElement(element: AiAgentRichElement): WidgetRichCard | undefined {
  const { title, subtitle, image, buttons = [], ecommerce } = element;
  if (!title || !image?.url) return;
  // `size` is whatever else the image carries; it is passed on unchanged.
  const { url, alternative_text: alternativeText, ...size } = image;
  return {
    title,
    subtitle,
    image: { ...size, url, alternativeText },
    buttons: buttons.map(({ postback_id = "", user_ids = [], role = "default", ...button }) => ({
      ...button,
      postbackId: postback_id,
      userIds: user_ids,
      role,
    })),
    ecommerce: ecommerce && {
      productId: ecommerce.product_id,
      viewType: ecommerce.view_type,
      label: ecommerce.label,
      options: ecommerce.options?.map(({ option_id, regular_price, ...option }) => ({
        ...option,
        optionId: option_id,
        oldPrice: regular_price,
      })),
      addons: ecommerce.addons?.map(({ addon_type, range_from, range_to, ...addon }) => ({
        ...addon,
        addonType: addon_type,
        rangeFrom: range_from,
        rangeTo: range_to,
      })),
    },
  };
}

export function toWidgetRichMessage(
  elements: readonly AiAgentRichElement[],
): { elements: WidgetRichCard[] } | undefined {
  // `flatMap` drops the empty array that stands for a refused element: two elements, one without
  // an image, give one card.
  const shown = elements.flatMap((element) => toWidgetRichElement(element) ?? []);
  return shown.length > 0 ? { elements: shown } : undefined;
}
