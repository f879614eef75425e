/*
 * Holds the catalogue of recommendations and picks those that fit a place in the funnel. Each rule
 * pairs its texts and links with a condition on the facts and with the steps it is anchored to. A
 * rule is returned when both its anchor and its condition match, with its title resolved to plain
 * text. Nothing here checks whether the user may open a link; the calling hook does that
 * afterwards.
 */
import { countOf } from "@/foundation/format/numbers";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AiAgent } from "@/icons/lib/AiAgent";
import { ChatDots } from "@/icons/lib/ChatDots";
import { Chats } from "@/icons/lib/Chats";
import { Click } from "@/icons/lib/Click";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { openExternalLink } from "@/services/analytics/attribution/cross-domain-links";
import type { FunnelStepId } from "@/services/reports/visitor-funnel.types";
import type { FunnelFacts } from "./funnel-facts";

/**
 * `to` is read-only so that a getter can supply it. Code that handles links should keep these
 * objects, because spreading one would evaluate the getter and freeze its result.
 */
export interface RecommendationLink {
  label: string;
  /** A path of the application, or what a click does. */
  readonly to: string | (() => void);
}

interface FunnelRecommendation {
  id: string;
  priority: number;
  title: string | ((facts: FunnelFacts) => string);
  description: string;
  icon: IconComponent;
  tone: "warning" | "info";
  links: RecommendationLink[];
  /** Every rule is offered in the section, and also in the tooltips of these nodes and of the flows into these. */
  anchors: { nodes?: FunnelStepId[]; incomingLinks?: FunnelStepId[] };
  when: (facts: FunnelFacts) => boolean;
}

/**
 * What the interface receives: the matching parts are gone, and a title that depended on the facts
 * is now a string.
 */
export type RecommendedAction = Omit<FunnelRecommendation, "title" | "anchors" | "when"> & { title: string };

/**
 * Step ids are plain strings here because the graph can contain steps outside the known catalogue.
 * Such a step matches no anchor.
 */
export type RecommendationPlace =
  { kind: "funnel" } | { kind: "node"; stepId: string } | { kind: "link"; sourceStepId: string; targetStepId: string };

/** In percent. */
const HALF = 50;

/**
 * Anchors a rule to a step and to the flows that lead into it, which suits advice about getting
 * more visitors to that step.
 */
const at = (stepId: FunnelStepId) => ({ nodes: [stepId], incomingLinks: [stepId] });

/** The path depends on a flag, which can't be read while modules load. */
const toAiAgents = (label: string): RecommendationLink => ({
  label,
  // As a getter, this runs each time `to` is read, so the path follows the flag's value at that
  // moment.
  get to() {
    return getAiAgentPaths().base;
  },
});

/**
 * Being a function, this target is followed by calling it, and the permission check for paths
 * doesn't apply to it.
 */
const openSalesTrackingHelp = () => void openExternalLink(helpArticleUrl(HelpArticle.SALES_TRACKING));

/** In the order of priority. */
const RULES: FunnelRecommendation[] = [
  {
    id: "create_greeting",
    priority: 10,
    tone: "warning",
    icon: Click,
    title: "Run more campaigns to engage your visitors",
    description: "Campaigns reach fewer than half of your visitors. Invite them to chat before they leave.",
    links: [{ label: "Set up campaign", to: AppPaths.customers.campaignsAdd }],
    anchors: at("greeting"),
    // The comparison is strict: 49 percent triggers the rule and exactly 50 doesn't. Requiring
    // visits keeps an empty period, whose rate says nothing, from asking for campaigns.
    when: ({ visits, greetingConversionRate }) => visits > 0 && greetingConversionRate < HALF,
  },
  {
    id: "turn_ai_agent_on",
    priority: 20,
    tone: "info",
    icon: AiAgent,
    title: "Turn the AI Agent on",
    description: "The AI Agent answers visitors the moment they ask, so no chat waits in the queue.",
    links: [toAiAgents("Hire AI Agent")],
    anchors: at("chat"),
    // Either kind of chat is enough. With no queued and no human chats there is nothing to take
    // over, so the rule stays silent even while the agent is off.
    when: ({ isAiAgentEnabled, queuedChats, humanChats }) => !isAiAgentEnabled && (queuedChats > 0 || humanChats > 0),
  },
  {
    id: "catch_abandoned_carts",
    priority: 30,
    tone: "warning",
    icon: ShoppingCart,
    // The noun follows the count: 1 gives "1 abandoned cart" and 1234 gives "1,234 abandoned
    // carts".
    title: ({ quitCart }) => `Catch the ${countOf(quitCart, "abandoned cart")}`,
    description: "More than half of the carts are left behind. A cart campaign reaches those visitors before they go.",
    links: [{ label: "Add cart campaign", to: AppPaths.customers.campaignsAdd }],
    anchors: { nodes: ["add_to_cart", "add_to_cart|quit"], incomingLinks: ["add_to_cart|quit"] },
    // With 2 carts and 1 abandoned the rate is exactly 50, which isn't enough; 2 of 3 is.
    when: ({ carts, abandonedCartRate }) => carts > 0 && abandonedCartRate > HALF,
  },
  {
    id: "make_chats_recommend_products",
    priority: 40,
    tone: "info",
    icon: ChatDots,
    title: "Make AI Agents recommend products",
    description: "AI Agents can put the right product in front of them using AI skills.",
    links: [toAiAgents("Tweak AI skills")],
    anchors: at("product_viewed"),
    // Without any sale in the funnel a high miss rate is ignored: 51 percent with no sales
    // recommends nothing.
    when: ({ visits, sales, productViewMissRate }) => visits > 0 && sales > 0 && productViewMissRate > HALF,
  },
  {
    id: "create_leads",
    priority: 50,
    tone: "info",
    icon: AccountCircle,
    title: "Capture contact details before the chat ends",
    description:
      "Fewer than half of your visitors leave contact details. A pre-chat form or the AI Agent can ask for them.",
    links: [toAiAgents("Tweak AI Agent"), { label: "Create chat form", to: SettingsPaths.FORMS_PRE_CHAT }],
    anchors: at("lead"),
    // This rule has two links so that the action survives with the chat form alone if the user may
    // not follow the first.
    when: ({ visits, leadCaptureRate }) => visits > 0 && leadCaptureRate < HALF,
  },
  {
    id: "connect_chat_channels",
    priority: 60,
    tone: "warning",
    icon: Chats,
    title: "Connect chat channels",
    description:
      "Your website widget is live. Adding WhatsApp or Messenger puts the same funnel in front of visitors who never open the site.",
    links: [{ label: "Connect channels", to: SettingsPaths.CHANNELS }],
    anchors: { nodes: ["visit"] },
    // An active widget is required because the description says that it is live.
    when: ({ isWebsiteWidgetActive, isAnyOtherChannelLive }) => isWebsiteWidgetActive && !isAnyOtherChannelLive,
  },
  {
    id: "set_up_sales_tracking",
    priority: 70,
    tone: "warning",
    icon: ShoppingCart,
    title: "Track revenue from chats",
    description: "Connect a sales platform to start tracking revenue from customer conversations.",
    links: [
      { label: "Set up sales tracking", to: SettingsPaths.ADD_WEBSITE },
      { label: "See details", to: openSalesTrackingHelp },
    ],
    anchors: {},
    // Undefined means that the status isn't known, so a plain negation would recommend the setup
    // too early. The empty anchors keep this rule out of the tooltips.
    when: ({ hasShopIntegration }) => hasShopIntegration === false,
  },
];

/**
 * A flow is judged by its target alone. The abandoned cart rule therefore matches the flow from
 * "add_to_cart" to "add_to_cart|quit", but not the one from "product_viewed" to "add_to_cart",
 * although it does match the "add_to_cart" node.
 */
function isAnchoredTo(place: RecommendationPlace, { nodes = [], incomingLinks = [] }: FunnelRecommendation["anchors"]) {
  if (place.kind === "node") return nodes.some((id) => id === place.stepId);
  return place.kind === "funnel" || incomingLinks.some((id) => id === place.targetStepId);
}

export const listRecommendedActions = (facts: FunnelFacts, place: RecommendationPlace): RecommendedAction[] =>
  RULES.filter(({ anchors, when }) => isAnchoredTo(place, anchors) && when(facts)).map(
    ({ anchors, when, title, ...action }) => ({ ...action, title: typeof title === "string" ? title : title(facts) }),
  );
