/*
 * Holds the texts and targeting of the built-in templates, in one function per category. Each
 * function builds its list from the small helpers for content and rules, and the last function
 * calls them all and stamps every template with its category. Because rule ids and image data are
 * produced during those calls, the lists are functions rather than constants. Template ids are
 * looked up elsewhere, in the use case table among others, so they must stay unique and stable.
 */
import type { CampaignTemplate } from "./campaign-template.types";
import {
  afterPages,
  afterViewsOf,
  announcement,
  card,
  code,
  dismiss,
  fromAds,
  hasVisited,
  link,
  onPages,
  quickReplies,
  reply,
  text,
  whenLeaving,
} from "./template-parts";

/**
 * The category is left out because `createTemplates` adds it from the name of the function. A
 * template that sets its own here would be rejected by the compiler.
 */
type Templates = Omit<CampaignTemplate, "category">[];

/**
 * The first two ids are tied to use cases, so renaming one breaks that link in both directions.
 * The ad template sets `triggerWhenOffline` to 0, which holds even where the continuous widget is
 * enabled, since only an absent value falls back to 1. The discount is an announcement without a
 * duration, so its campaign starts active but its dates stay empty. Its null `addon` removes the
 * reply input, leaving the copy button as the way to respond.
 */
const welcome = (): Templates => [
  {
    id: "welcome-new-visitors",
    name: "Greet first-time visitors",
    shortDescription: "Say hello once a newcomer has had 20 seconds to look around.",
    definition: card(
      "welcome",
      "Hi there, glad you found us!",
      "First time here? Tell us what you're looking for and we'll point you the right way.",
      reply("Show me around", "primary"),
      dismiss("Just browsing"),
    ),
    visitorType: "first-time",
    timeOnPage: 20,
  },
  {
    id: "welcome-returning-visitors",
    name: "Welcome visitors back",
    shortDescription: "Help returning visitors pick up where they left off.",
    definition: quickReplies("Welcome back! What brings you here today?", "Track my order", "See what's new"),
    visitorType: "returning",
    timeOnPage: 8,
  },
  {
    id: "welcome-from-ads",
    name: "Follow up on an ad click",
    shortDescription: "Make paid visits count: greet those who arrive from your ads.",
    definition: text("Did our ad catch your eye? Ask us anything about it, we're right here."),
    rules: [fromAds()],
    timeOnPage: 10,
    triggerWhenOffline: 0,
  },
  {
    id: "first-order-discount",
    name: "Reward the first order",
    shortDescription: "Give newcomers a code after their third page. Replace it with one of your own.",
    definition: announcement(
      "discount",
      "10% off your first order",
      "A little thank-you for stopping by. Enter the code at checkout.",
      code("WELCOME10"),
    ),
    rules: [afterPages(3)],
    visitorType: "first-time",
    timeOnPage: 5,
    addon: null,
    isShopifyOnly: 1,
  },
];

/**
 * All four ids here belong to use cases. Since `onPages` returns a list and the other helpers a
 * single rule, the lists are spread: "help-find-products" ends up with five URL rules and one page
 * count, six in all. "help-compare-products" asks for at least four views of product URLs, and its
 * "/product" part also matches longer paths such as "/products/shoes". The two minutes promised
 * for product questions are the 120 in `timeOnPage`.
 */
const sales = (): Templates => [
  {
    id: "help-find-products",
    name: "Help find the right product",
    shortDescription: "Step in when a visitor keeps browsing categories without opening a product.",
    definition: card(
      "products",
      "Lots to choose from?",
      "Tell us what you need and we'll narrow it down to a few good picks.",
      reply("Narrow it down", "primary"),
      reply("Show me bestsellers"),
    ),
    rules: [...onPages("/collections", "/categor", "/catalog", "/shop/", "/search"), afterPages(3)],
    timeOnPage: 15,
  },
  {
    id: "help-compare-products",
    name: "Help compare products",
    shortDescription: "Offer a second opinion to visitors who go back and forth between products.",
    definition: card(
      "compare",
      "Torn between a few options?",
      "Name the ones you like and we'll explain how they differ.",
      reply("Compare them for me", "primary"),
    ),
    rules: [...onPages("/product"), afterViewsOf("/product", 4)],
    timeOnPage: 10,
  },
  {
    id: "answer-product-questions",
    name: "Answer product questions",
    shortDescription: "Reach visitors who have studied one product for two minutes.",
    definition: quickReplies(
      "Anything you'd like to know about this one?",
      "Is it in stock?",
      "When will it arrive?",
      "Is it right for me?",
    ),
    rules: onPages("/product"),
    timeOnPage: 120,
  },
  {
    id: "help-choose-option",
    name: "Help choose a size or plan",
    shortDescription: "Guide visitors who linger over pricing, plans or the size guide.",
    definition: card(
      "options",
      "Not sure which one fits?",
      "Answer two quick questions and we'll recommend the right option.",
      reply("Help me choose", "primary"),
    ),
    rules: [...onPages("/pricing", "/plans", "/size", "/sizing", "/compare"), afterPages(3)],
    timeOnPage: 60,
  },
];

/**
 * The template for leaving visitors sets no `timeOnPage`, so the builder gives it 0 and no waiting
 * time is added to the exit intent. "convert-returning-carts" combines a past visit to the cart
 * with the returning visitor type, so it can appear on any page. The last template is the only one
 * here without a use case. It is a card rather than an announcement, so its campaign is recurring
 * and starts inactive, which leaves time to replace the code.
 */
const checkout = (): Templates => [
  {
    id: "prevent-cart-abandonment",
    name: "Save the cart before they leave",
    shortDescription: "Ask what's in the way when a visitor is about to leave the cart or checkout.",
    definition: card(
      "cart",
      "Before you go…",
      "Is something holding you back? We can usually sort it out in a minute.",
      reply("I have a question", "primary"),
      dismiss("No, thanks"),
    ),
    rules: [...onPages("/cart", "/checkout"), whenLeaving()],
  },
  {
    id: "convert-returning-carts",
    name: "Bring back returning carts",
    shortDescription: "Nudge returning visitors who have opened their cart again.",
    definition: quickReplies(
      "Your cart is still waiting. Anything before you check out?",
      "Delivery times",
      "Payment options",
      "Returns",
    ),
    rules: [hasVisited("/cart")],
    visitorType: "returning",
    timeOnPage: 10,
  },
  {
    id: "reinforce-trust",
    name: "Reassure careful buyers",
    shortDescription: "Put a person behind your returns policy, warranty and reviews.",
    definition: card(
      "trust",
      "Want to be sure before you buy?",
      "Ask us about returns, warranty or how your payment is protected.",
      reply("How do returns work?", "primary"),
      reply("Is payment secure?"),
    ),
    rules: onPages("/return", "/refund", "/warranty", "/guarantee", "/reviews", "/testimonials", "/policies"),
    timeOnPage: 30,
  },
  {
    id: "help-complete-action",
    name: "Help finish the checkout",
    shortDescription: "Offer a hand after 30 seconds at checkout, payment or sign-up.",
    definition: quickReplies("Stuck on a step? We'll help you finish.", "Payment problem", "Delivery question"),
    rules: onPages("/checkout", "/payment", "/signup", "/sign-up", "/register"),
    timeOnPage: 30,
  },
  {
    id: "checkout-discount",
    name: "Offer free shipping in the cart",
    shortDescription: "Tip the balance after a minute in the cart. Replace the code with one of your own.",
    definition: card("delivery", "Shipping is on us", "Order today and enter this code at checkout.", code("FREESHIP")),
    rules: onPages("/cart"),
    timeOnPage: 60,
    addon: null,
    isShopifyOnly: 1,
  },
];

/**
 * "book-a-call" starts from `link` and then overrides the type, so it keeps the unfinished URL and
 * the primary role but becomes a webview button. The spread must come first, or `link` would turn
 * the type back into a plain URL. The `momentSize` reaches the finished button because the builder
 * copies the fields it does not handle itself. The newsletter has no duration, so its dates stay
 * empty. Only "prevent-drop-off" is linked to a use case, and it has a waiting time of 0.
 */
const leads = (): Templates => [
  {
    id: "newsletter-sign-up",
    name: "Grow your newsletter",
    shortDescription: "Invite engaged readers to subscribe, once, after their fourth page.",
    definition: announcement(
      "newsletter",
      "Like what you see?",
      "Get our best tips and early access to offers, once a month.",
      reply("Sign me up", "primary"),
      dismiss("Not now"),
    ),
    rules: [afterPages(4)],
    timeOnPage: 15,
  },
  {
    id: "book-a-call",
    name: "Book a call with sales",
    shortDescription: "Open your booking page inside the chat for visitors on pricing. Add its link.",
    definition: card(
      "calendar",
      "Rather talk it through?",
      "Pick a time for a 15-minute call. No strings attached.",
      { ...link("Pick a time"), type: "Moment", momentSize: "tall" },
      reply("Ask here instead"),
    ),
    rules: onPages("/pricing", "/contact"),
    timeOnPage: 40,
  },
  {
    id: "prevent-drop-off",
    name: "Catch visitors who are leaving",
    shortDescription: "Learn what was missing when a visitor heads for the exit.",
    definition: quickReplies(
      "Leaving already? Did you find what you came for?",
      "Not quite",
      "I'd like a quote",
      "Email me later",
    ),
    rules: [afterPages(2), whenLeaving()],
  },
];

/**
 * The phone button holds just "+" as its value, an unfinished number like the unfinished URL of
 * `link`. It must not be left empty, because the builder would then use the label and "Call us"
 * would become the number. That template also sets `triggerWhenOffline` to 0, in keeping with its
 * text, which says that the team is in right now. Of the three, only "answer-purchase-questions"
 * is linked to a use case.
 */
const support = (): Templates => [
  {
    id: "answer-purchase-questions",
    name: "Answer questions before the purchase",
    shortDescription: "Reach visitors who have searched your help pages for two minutes.",
    definition: card(
      "support",
      "Haven't found your answer?",
      "Skip the searching and ask us about delivery, payment or anything else.",
      reply("Ask a question", "primary"),
    ),
    rules: onPages("/faq", "/help", "/support", "/shipping", "/delivery", "/contact"),
    timeOnPage: 120,
  },
  {
    id: "order-status",
    name: "Help with an order",
    shortDescription: "Meet returning customers on their order pages, before they write an email.",
    definition: quickReplies("Need a hand with an order?", "Where is it?", "Change it", "Return it"),
    rules: onPages("/orders", "/account", "/track"),
    visitorType: "returning",
    timeOnPage: 15,
  },
  {
    id: "offer-a-phone-call",
    name: "Offer a phone call",
    shortDescription: "Let visitors on your contact page call while your team is online. Add your number.",
    definition: card("support", "Prefer to talk?", "Our team is in right now.", {
      type: "Phone",
      text: "Call us",
      value: "+",
      role: "primary",
    }),
    rules: onPages("/contact"),
    timeOnPage: 10,
    triggerWhenOffline: 0,
  },
];

/**
 * These three set a duration, so their campaigns are active at once and get an end date. The days
 * count from the day the campaign is built, today included: five days from a Monday end on Friday
 * at midnight, local time. None of them has rules, so the builder adds an intent rule if that
 * option is on and otherwise leaves the list empty. Texts such as "this week only" should agree
 * with the duration. "product-launch" leaves `addon` out and so keeps the reply input.
 */
const announcements = (): Templates => [
  {
    id: "seasonal-sale",
    name: "Announce a sale",
    shortDescription: "Tell every visitor once, for a week. Add the link to your offers.",
    definition: announcement(
      "discount",
      "Our sale is on",
      "Up to 30% off customer favorites, this week only.",
      link("See the offers"),
    ),
    timeOnPage: 5,
    duration: 7,
    addon: null,
  },
  {
    id: "product-launch",
    name: "Launch something new",
    shortDescription: "Show a new product to every visitor once, for two weeks. Add its link.",
    definition: announcement(
      "launch",
      "Something new just landed",
      "We've been working on this for months. Be among the first to see it.",
      link("Take a look"),
      reply("Tell me more"),
    ),
    timeOnPage: 10,
    duration: 14,
  },
  {
    id: "delivery-delays",
    name: "Warn about delivery delays",
    shortDescription: "Set expectations for the next five days, and get fewer tickets.",
    definition: announcement(
      "delivery",
      "Deliveries may take a little longer",
      "Our carriers are busy this week. Please allow two extra days.",
      reply("Ask about my order", "primary"),
      dismiss("Got it"),
    ),
    timeOnPage: 3,
    duration: 5,
    addon: null,
  },
];

/**
 * One template for each message type, with no rules. The 13 seconds equal the builder's default
 * for recurring campaigns but are set here because that default is skipped once a template is
 * found. A change to one does not carry over to the other. "blank-text" yields a message and no
 * rich greeting, while the other two yield both.
 */
const blank = (): Templates => [
  {
    id: "blank-text",
    name: "Text message",
    shortDescription: "A few words and a field to reply in. You set the conditions.",
    definition: text("Hi! How can we help you today?"),
    timeOnPage: 13,
  },
  {
    id: "blank-quick-replies",
    name: "Quick replies",
    shortDescription: "A question that visitors answer with one click. You set the conditions.",
    definition: quickReplies("Can we help you with anything?", "Yes, please", "Not right now"),
    timeOnPage: 13,
  },
  {
    id: "blank-card",
    name: "Card",
    shortDescription: "An image, a title and buttons. You set the conditions.",
    definition: card("welcome", "We're here to help", "Ask us anything.", reply("Start a chat", "primary")),
    timeOnPage: 13,
  },
];

/**
 * The shorthand keys turn the function names into category names, so renaming a function changes
 * the category of its templates. The cast hides such a mismatch from the compiler. The order of
 * the keys is the order of the catalogue, and so of the filtered lists. Each call builds new
 * objects with new rule ids, which is why other code should use the shared list instead of calling
 * this.
 */
export const createTemplates = (): CampaignTemplate[] =>
  Object.entries({ welcome, sales, checkout, leads, support, announcements, blank }).flatMap(([category, create]) =>
    create().map((template) => ({ ...template, category: category as CampaignTemplate["category"] })),
  );
