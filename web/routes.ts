import { index, type RouteConfig, route } from "@react-router/dev/routes";
import { createAiAgentsRoutes } from "./ai-agents/routes";
import { authRoutes } from "./app-shell/auth/routes";
import { campaignsRoutes } from "./campaigns/routes";
import { channelsRoutes } from "./channels/routes";
import { createWebsiteFlowRoutes } from "./channels/websites/routes";
import { createCustomersRoutes } from "./customers/routes";
import { inboxRoutes } from "./inbox/routes";
import { applicationRoutes, integrationsSettingsRoutes } from "./integrations/routes";
import { agentKnowledgeRoutes, copilotKnowledgeRoutes } from "./knowledge/routes";
import { onboardingRoutes } from "./onboarding/routes";
import { playbookRoutes } from "./playbook/routes";
import { reportsRoutes } from "./reports/routes";
import { createSettingsRoutes } from "./settings/routes";
import { teamSectionRoutes, teamSettingsRoutes } from "./team/routes";

export default [
  index("routing/landing/landing-decision.route.ts"),
  ...authRoutes,
  ...inboxRoutes,
  ...createCustomersRoutes(campaignsRoutes),
  ...reportsRoutes,
  ...createAiAgentsRoutes({
    knowledge: { copilot: copilotKnowledgeRoutes, agent: agentKnowledgeRoutes },
    websiteFlow: createWebsiteFlowRoutes("agent-website"),
  }),
  ...playbookRoutes,
  ...applicationRoutes,
  ...createSettingsRoutes([...integrationsSettingsRoutes, ...channelsRoutes, ...teamSettingsRoutes]),
  ...teamSectionRoutes,
  ...onboardingRoutes,
  route("*", "routing/errors/not-found.route.tsx"),
] satisfies RouteConfig;
