/*
 * Translates the service's chat events into those of the widget. toWidgetEvent has toContent
 * choose a widget type and its properties, then adds what all events share: ids, author, times,
 * seen state and reaction. Rich messages take a longer path, in which elements become cards, and
 * cards that name a known product gain its price and a cart button. Links to the shop's website
 * are rewritten on the way. Everything is derived from the event and the session, and neither is
 * changed.
 */
import type { RichMessageButton, RichMessageElement, RichMessageEvent } from "@/services/agent-chat/chat.types";
import { SYSTEM_USER_ID } from "@/widget/store/customer-actions";
import type { EventInput, EventProperties, RichButton, RichCardData } from "@/widget/store/records.types";
import { fillText } from "@/widget/store/texts";
import type { ShopProduct, ThreadEvent, WidgetSession } from "../widget-session.types";
import { fromEventField, toConfirmationField } from "./widget-forms";

/**
 * The type is the widget's, which can differ from the service's: a file may become an
 * image_preview or a message.
 */
type Content = [type: string, properties: EventProperties];

const MAX_CAROUSEL_PRODUCTS = 4;

/** Where a button leads. The sandbox shows the pages of the shop's website. */
export function toTarget(value: string | undefined, { organization, visitor }: WidgetSession): string | undefined {
  // URL.parse gives null for text that isn't an absolute URL, so such a value comes back as it
  // was, like a link to another site. On the shop's own site, the path /mugs?size=2 for visitor v1
  // becomes /customer?as=v1&page=%2Fmugs%3Fsize%3D2. A fragment is dropped.
  const { origin, pathname, search } = URL.parse(value ?? "") ?? {};
  if (origin !== organization.website) return value;
  return new URL(`/customer?${new URLSearchParams({ as: visitor.id, page: `${pathname}${search}` })}`, location.href)
    .href;
}

const toButton = (
  { type = "message", text, value, postback_id }: RichMessageButton,
  session: WidgetSession,
): RichButton => ({ type, text, value: toTarget(value, session), postbackId: postback_id });

/**
 * An image without a URL is left out altogether, which lets toProductCard fall back to the
 * product's own picture.
 */
function toCard({ title, subtitle, image, buttons }: RichMessageElement, session: WidgetSession): RichCardData {
  const { url, width, height, alternative_text: alternativeText } = image ?? {};
  return {
    title,
    subtitle,
    image: url ? { url, width, height, alternativeText } : undefined,
    buttons: buttons?.map((button) => toButton(button, session)),
  };
}

/** The shop adds its current price and its own cart button to a product that a message names. */
function toProductCard(element: RichMessageElement, product: ShopProduct, session: WidgetSession): RichCardData {
  const { id, variantId, variant = "", price, imageUrl } = product;
  const card = toCard(element, session);
  const addToCart: RichButton = { type: "add_to_cart", text: "Add to cart", value: variantId, postbackId: `add ${id}` };
  // Options that match no product of the session drop out, and the rest follow the order of the
  // session's products.
  const choices = session.products.filter((choice) =>
    element.ecommerce?.options?.some(({ option_id }) => option_id === choice.variantId),
  );
  const choice = {
    viewType: "images",
    label: element.ecommerce?.label,
    options: choices.map(({ variantId: optionId, title: label, price, imageUrl }) => ({
      optionId,
      label,
      price,
      imageUrl,
    })),
  };
  // With two or more choices, their pictures replace the single size tag, because `choice` is
  // spread last. With one or none, the product's own variant remains.
  return {
    ...card,
    image: card.image ?? { url: imageUrl },
    buttons: [...(card.buttons ?? []), addToCart],
    ecommerce: {
      productId: id,
      viewType: "tags",
      label: "Size",
      options: [{ optionId: variantId, label: variant, price, currency: "USD" }],
      ...(choices.length > 1 && choice),
    },
  };
}

function toRichContent({ template_id, elements }: RichMessageEvent, session: WidgetSession): Content {
  const cards = elements.map((element) => toCard(element, session));
  const [first = {}] = cards;
  // Elements whose product the session doesn't know are skipped. If none is left, an ecommerce
  // message falls through to the plain cards below.
  const productCards = elements.flatMap((element) => {
    const product = session.products.find(({ id }) => id === element.ecommerce?.product_id);
    return product ? [toProductCard(element, product, session)] : [];
  });
  // Four products still make a carousel; five make a list.
  const layout = productCards.length > MAX_CAROUSEL_PRODUCTS ? "list" : "carousel";
  if (template_id === "ecommerce" && productCards.length > 0) return ["product_cards", { cards: productCards, layout }];
  if (template_id === "quick_replies") return ["message", { text: first.title, quickReplies: first.buttons }];
  if (template_id === "sticker") return ["sticker", { ...first.image }];
  return cards.length > 1 ? ["carousel", { cards }] : ["rich_message", { card: first }];
}

function toContent(event: ThreadEvent, session: WidgetSession): Content | undefined {
  switch (event.type) {
    case "message":
      return [
        "message",
        {
          text: event.text,
          formatting: event.properties?.chats?.formatting === "commonmark" ? "commonmark" : undefined,
        },
      ];
    case "file": {
      const { url, name, width, height, content_type, alternative_text: alternativeText } = event;
      // An image uses the same address for its preview and its link. Other files show as a message
      // with the file's name as text.
      return content_type?.startsWith("image/")
        ? ["image_preview", { url, link: url, name, width, height, alternativeText }]
        : ["message", { text: name, url }];
    }
    case "rich_message":
      return toRichContent(event, session);
    case "form":
    case "filled_form": {
      const { form_id: formId, form_type: formType = "custom_form" } = event;
      const fields = event.fields.map(fromEventField);
      // The answer replaces the no-response form, so it is the one that confirms.
      if (formType === "ask_for_email") fields.push(toConfirmationField(session.settings));
      return ["form", { formId, formType, fields, answered: event.type === "filled_form" }];
    }
    case "system_message":
      // The visitor's name comes after the event's own variables, so "You" wins over a customer
      // among them.
      return ["system_message", { text: fillText(event.text, { ...event.text_vars, customer: "You" }) }];
    default:
      return undefined;
  }
}

/** An event of the service as the widget shows it; undefined for one that it doesn't show. */
export function toWidgetEvent(
  event: ThreadEvent,
  session: WidgetSession,
): (EventInput & { properties: EventProperties }) | undefined {
  const [type, properties] = toContent(event, session) ?? [];
  if (!type) return undefined;
  const { visitor, chat } = session;
  const timestamp = Date.parse(event.created_at);
  const isOwn = event.author_id === visitor.id;
  // The readers are the other side: for the visitor's own event everyone else in the chat, for all
  // other events just the visitor. One reader who has seen up to the event's time is enough.
  const readers = chat?.users.filter(({ id }) => (id === visitor.id) !== isOwn) ?? [];
  // Without a reaction the property is null rather than undefined, because syncEvent compares it
  // strictly with a known event's reaction, and undefined would cause needless updates.
  const reaction = event.properties?.chats?.message_reaction;
  // An author who isn't among the chat's users is shown as the system user. System messages count
  // as seen from the start, so syncEvent doesn't report them as news.
  return {
    id: event.id,
    serverId: event.id,
    type,
    thread: event.thread_id,
    author: chat?.users.find(({ id }) => id === event.author_id)?.id ?? SYSTEM_USER_ID,
    timestamp,
    serverTimestamp: timestamp,
    seen:
      type === "system_message" ||
      readers.some(({ events_seen_up_to = "" }) => Date.parse(events_seen_up_to) >= timestamp),
    properties: {
      ...properties,
      serverType: event.type,
      reaction: typeof reaction === "string" && reaction ? reaction : null,
    },
  };
}
