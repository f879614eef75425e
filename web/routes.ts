import type { RouteObject } from "react-router";
import { createAiAgentsRoutes } from "@/ai-agents/routes";
import { campaignsRoutes } from "@/campaigns/routes";
import { channelSetUpRoute, channelsRoutes } from "@/channels/routes";
import { createWebsiteFlowRoutes } from "@/channels/websites/routes";
import { createCustomersRoutes } from "@/customers/routes";
import { createInboxRoutes } from "@/inbox/routes";
import { applicationRoutes, integrationsSettingsRoutes } from "@/integrations/routes";
import { agentKnowledgeRoutes, copilotKnowledgeRoutes, knowledgeGapsRoutes } from "@/knowledge/routes";
import { onboardingRoutes } from "@/onboarding/routes";
import { playbookRoutes } from "@/playbook/routes";
import { reportsRoutes } from "@/reports/routes";
import { index, route } from "@/routing/route-table";
import { createSettingsRoutes } from "@/settings/routes";
import { teamSectionRoutes, teamSettingsRoutes } from "@/team/routes";
import { authRoutes } from "./app-shell/auth/routes";

/** All screens, below the root. */
export const routes: RouteObject[] = [
  index(() => import("@/routing/landing/landing-decision.route")),
  ...authRoutes,
  ...createInboxRoutes(channelSetUpRoute),
  ...createCustomersRoutes(campaignsRoutes),
  ...reportsRoutes,
  ...createAiAgentsRoutes({
    knowledge: { copilot: copilotKnowledgeRoutes, agent: agentKnowledgeRoutes, gaps: knowledgeGapsRoutes },
    websiteFlow: createWebsiteFlowRoutes(),
  }),
  ...playbookRoutes,
  ...applicationRoutes,
  ...createSettingsRoutes([...integrationsSettingsRoutes, ...channelsRoutes, ...teamSettingsRoutes]),
  ...teamSectionRoutes,
  ...onboardingRoutes,
  route("*", () => import("@/routing/errors/not-found.route")),
];
