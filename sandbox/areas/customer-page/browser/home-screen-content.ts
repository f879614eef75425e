/*
 * Derives the content of the sample shop's home screen from a session: its features, its list of
 * apps and the wording of its ticket form. Nothing is kept between calls, and links are built from
 * the page's own location. The mode decides what is shown: "chat" gets no features, "contact" and
 * "bot" get the contact extras, and the remaining modes get the ticket app in their place.
 */
import type { WidgetFeatures } from "@/widget/store/config.types";
import type { BoosterApp, FernholtFormConfiguration } from "@/widget/store/views.types";
import { formatPrice } from "../format-price";
import type { WidgetLook, WidgetSession } from "../widget-session.types";

export const SUGGESTED_QUESTIONS = [
  "Which plants are safe for cats?",
  "How long does delivery take?",
  "Can I return a plant?",
];

const FAQ = [
  {
    summary: "How long does delivery take?",
    details: "Two to four working days. Every plant travels upright in a padded box.",
  },
  { summary: "Can I return a plant?", details: "Yes, within 30 days. We e-mail you a label." },
  {
    summary: "Which plants are safe for pets?",
    details: "The pilea and the calathea are. Keep monstera and pothos out of reach.",
  },
  { summary: "Why do leaves turn yellow?", details: "Mostly from too much water. Let the top of the soil dry first." },
  {
    summary: "Do plants come with a pot?",
    details: "They come in a nursery pot. Our terracotta pots fit all of them.",
  },
];

/**
 * Gives a feature the shape that most entries below share. A feature that is switched off still
 * carries its properties, with enabled set to false.
 */
const withProperties = <Properties>(properties: Properties, enabled = true) => ({ enabled, properties });

/**
 * A bot widget counts as a contact widget too, so it gets the same forms, reviews and visitor
 * counter. In this file, only mirroweIntegration tells the two modes apart.
 */
export const isContactWidget = ({ mode }: WidgetLook) => mode === "contact" || mode === "bot";

/** What the sample shop has put on its widget's home screen. */
export function getHomeScreenFeatures(session: WidgetSession): WidgetFeatures {
  const { look, organization, settings, products, channels } = session;
  if (look.mode === "chat") return {};
  const isContact = isContactWidget(look);
  // Takes the last segment of the channel's URL, so one that ends in "/plantshop" gives
  // "plantshop". The result is undefined if the session has no channel of that name.
  const getHandle = (channel: string) =>
    channels
      .find(({ name }) => name === channel)
      ?.url.split("/")
      .at(-1);
  // A missing channel becomes an empty handle here, and the comparisons below then switch its
  // feature off, even in a contact widget.
  const [phoneNumber = "", pageName = ""] = [getHandle("whatsapp"), getHandle("messenger")];
  // Without a greeter, the organization's name stands in for the agent's, and there is no avatar.
  const agent = { name: settings.greeter?.name ?? organization.name, avatarUrl: settings.greeter?.avatar };
  // The order of the products matters: with five of them, the first three become cards and only
  // the first is tagged as the bestseller.
  const cards = products.slice(0, 3).map(({ title, variant, imageUrl, url, price }, index) => ({
    title,
    description: variant,
    imageUrl,
    productUrl: url,
    currentPrice: formatPrice(price),
    tag: index === 0 ? ("bestseller" as const) : undefined,
  }));
  const reviewsUrl = `${location.origin}/customer?page=/reviews`;
  return {
    homeScreen: { enabled: true },
    faq: withProperties({ questions: FAQ }),
    links: withProperties({
      links: [{ label: "Shipping and returns", url: `${location.origin}/customer?page=/shipping` }],
    }),
    productCards: withProperties({ cards }),
    forms: withProperties(
      { message: "Any questions about our plants? Write to us!", agent, responseTime: "hours" },
      isContact,
    ),
    whatsapp: withProperties({ phoneNumber, countryCode: "" }, isContact && phoneNumber !== ""),
    messenger: withProperties({ pageName }, isContact && pageName !== ""),
    googleReviews: withProperties(
      { name: organization.name, rating: 4.8, url: reviewsUrl, userRatingsTotal: 312 },
      isContact,
    ),
    mirroweIntegration: withProperties(
      { botName: "Sprout", botDescription: "Hi! I can help you find the right plant." },
      look.mode === "bot",
    ),
    visitorCounter: { enabled: isContact },
  };
}

/**
 * The contact widget keeps only the first entry of the list, so "Plant doctor" has to stay in
 * front. An app added before it would take its place there.
 */
export function getApps(look: WidgetLook): BoosterApp[] {
  const icon = "/app/apps/ostravellium.svg";
  // A Moment is a third-party page, so it runs on the sandbox's other origin.
  const momentUrl = new URL("/customer/plant-doctor", location.href);
  momentUrl.hostname = location.hostname === "localhost" ? "127.0.0.1" : "localhost";
  const apps = [
    {
      // The app with this id is also the "Help" tab.
      id: "ostravellium",
      icon,
      name: "Plant doctor",
      text: "A free video call of 15 minutes.",
      action: { label: "Book a call", value: momentUrl.href },
    },
    {
      id: "fernholt-ticket-form",
      icon,
      name: "Tickets",
      text: "Not urgent? We'll reply by e-mail.",
      action: { label: "Leave a ticket", value: "" },
    },
  ];
  // The contact widget has forms of its own in place of the ticket form.
  return isContactWidget(look) ? apps.slice(0, 1) : apps;
}

/**
 * Nearly all of the wording is fixed. The session supplies the organization's name in the consent
 * message and the two ids at the end, of which the team's is turned into a string, so 7 becomes
 * "7".
 */
export const getTicketForm = ({ organization, settings }: WidgetSession): FernholtFormConfiguration => ({
  header: "Leave a ticket",
  caption: "Tell us what you need, and we'll reply **by e-mail**.",
  nameLabel: "Your name",
  nameRequiredError: "Please enter your name.",
  emailLabel: "E-mail",
  emailRequiredError: "Please enter your e-mail address.",
  emailInvalidError: "This e-mail address isn't valid.",
  subjectLabel: "Subject",
  subjectRequiredError: "Please enter a subject.",
  messageLabel: "Message",
  messageRequiredError: "Please enter a message.",
  consentMode: "checkbox",
  consentMessage: `${organization.name} may store my details to answer this ticket.`,
  consentRequiredError: "We need your consent to reply.",
  sendLabel: "Send ticket",
  sendLoadingLabel: "Sending…",
  sendSuccessLabel: "Ticket sent",
  confirmation: "Thank you! We'll get back to you soon.",
  sendErrorLabel: "Ticket not sent",
  sendErrorMessage: "Please try again in a moment.",
  licenseID: organization.licenseId,
  teamID: String(settings.teamId),
});
