import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { aiAgentSkillQuery } from "../ai-agents/agents/agents.get";
import { usePatchAiAgent } from "../ai-agents/agents/agents.patch";
import { AiAgentSkillSlug } from "../ai-agents/ai-agents.types";
import { technologyQuery } from "../websites/technology.get";
import { setCachedWebsite, websiteQuery } from "../websites/website.get";
import { type Website, WebsiteStatus, type WebsiteTechnology } from "../websites/websites.types";
import { buildRestoreSalesSettings, salesSkillSettingsQuery, saveSalesSkillSettings } from "./skill-settings";
import { buildAssignSalesSettings, buildAssignWebsitePatch, getShopifyExternalAccountUuid } from "./store-assignment";

/** How far the store of an AI agent is set up. */
export const WebsiteSetupState = {
  None: "none",
  /** The store is connected, but the chat widget isn't on it. */
  FinishSetup: "finish-setup",
  Ready: "ready",
} as const;
export type WebsiteSetupState = (typeof WebsiteSetupState)[keyof typeof WebsiteSetupState];

/** `status` is undefined for an agent without a store. A widget that used to work only has to be put back. */
export const getWebsiteSetupState = (status: WebsiteStatus | undefined): WebsiteSetupState => {
  if (!status) return WebsiteSetupState.None;
  return status === WebsiteStatus.NOT_CONNECTED ? WebsiteSetupState.FinishSetup : WebsiteSetupState.Ready;
};

/** The query parameter that names the website of an installation step. */
export const WEBSITE_UUID_PARAM = "uuid";
/** The navigation state of a step that continues the setup of a store which the agent has already. */
export const FINISH_SETUP_STATE = { isFinishSetup: true };

async function detectTechnologies({ hostname, technologies = [] }: Website): Promise<WebsiteTechnology[]> {
  try {
    return (await queryClient().fetchQuery(technologyQuery(hostname, { staleTime: 0 }))).technologies;
  } catch (error) {
    logError("Failed to detect a store's technologies", error);
    return technologies;
  }
}

/** Returns what takes the change back, if there was one. Selling can also be set up later, so a failure stops nothing. */
async function prepareSalesSettings(agentId: string, website: Website): Promise<(() => Promise<void>) | undefined> {
  if (!getShopifyExternalAccountUuid(website)) return undefined;
  try {
    const settings = await salesSkillSettingsQuery.fetch(agentId);
    const update = buildAssignSalesSettings(website.uuid, settings);
    if (!update) return undefined;
    await saveSalesSkillSettings(agentId, update);
    return () => saveSalesSkillSettings(agentId, buildRestoreSalesSettings(settings));
  } catch (error) {
    logError("Failed to prepare the sales settings", error);
    return undefined;
  }
}

/** Connects a store to an AI agent, with the skills that it makes possible. */
export function useAssignWebsiteToAgent(agentId: string, { showSuccessToast = false } = {}) {
  const { mutateAsync: patchAgent } = usePatchAiAgent();
  const { run, isPending } = useAsyncAction();

  async function connect(websiteUuid: string): Promise<void> {
    const found = await queryClient().fetchQuery(websiteQuery(websiteUuid, { staleTime: 0 }));
    const [technologies, restoreSettings] = await Promise.all([
      detectTechnologies(found),
      prepareSalesSettings(agentId, found),
    ]);
    const website = { ...found, technologies };
    setCachedWebsite(website, websiteUuid);
    const salesAdvisorSkill = aiAgentSkillQuery.read({ agentId, slug: AiAgentSkillSlug.SalesAdvisor }) ?? null;
    try {
      await patchAgent({ data: buildAssignWebsitePatch({ agentId, website, salesAdvisorSkill }) });
    } catch (error) {
      await restoreSettings?.().catch((failure) => logError("Failed to restore the sales settings", failure));
      throw error;
    }
  }

  return {
    /** Resolves to whether the store is connected and the caller still on screen. */
    assignWebsite: (websiteUuid: string) =>
      run(() => connect(websiteUuid), {
        successMessage: showSuccessToast && "Store connected.",
        errorMessage: "Couldn't connect store. Try again.",
      }),
    isAssigning: isPending,
  };
}
