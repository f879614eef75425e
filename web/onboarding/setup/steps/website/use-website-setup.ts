/*
 * Turns a website's address into the company's website, the widget's look and language, a demo, a
 * knowledge source and product recommendations. Apart from the company's website, each of these
 * catches and logs its own errors, so callers may start them without awaiting them.
 * `useSubmitWebsite` awaits `saveWebsite` first, because learning and recommending are meant only
 * for an address that was saved.
 */
import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { MY } from "@/services/accounts/organizations/organizations.instance";
import { useUpdateOrganization } from "@/services/accounts/organizations/organizations.update";
import { aiAgentSkillQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { useUpdateGroup } from "@/services/configuration/groups/groups.update";
import { saveWidgetTheme } from "@/services/configuration/properties/widget-theme";
import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { addAgentSources } from "@/services/knowledge/assignment/agent-sources.update";
import { ScanMode } from "@/services/knowledge/knowledge-hub";
import { readLearnedSource } from "@/services/knowledge/read-sources";
import { useAddWebsiteSource } from "@/services/knowledge/skills.add-url";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { buildStoreSkills } from "@/services/upsell/store-assignment";
import { useCreateMock } from "@/services/websites/demo/mocks";
import { isSameWebsite, toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import { fetchTechnology } from "@/services/websites/technology.get";
import { isMetadataTechnology, type WebsiteLook } from "@/services/websites/websites.types";

const GENERAL_TEAM_ID = 0;
const LEARN_AGAIN_AFTER_DAYS = 30;

/**
 * Compares websites and not strings, so an address learned with another scheme or with "www"
 * counts as learned too.
 */
async function isLearned(address: string): Promise<boolean> {
  const sourceIds = await skillsQuery.ensure();
  return sourceIds.some((id) => isSameWebsite(readLearnedSource(id)?.url ?? "", address));
}

/** Everything that the wizard makes of a website's address. Only `saveWebsite` can fail. */
export function useWebsiteSetup() {
  const { mutateAsync: updateOrganization } = useUpdateOrganization();
  const { mutateAsync: updateGroup } = useUpdateGroup();
  const { mutateAsync: createMock } = useCreateMock();
  const { mutateAsync: addWebsiteSource } = useAddWebsiteSource();
  const { mutateAsync: patchAgent } = usePatchAiAgent();

  /** Gives the widget the website's look and language. */
  async function adoptLook(address: string): Promise<WebsiteLook | undefined> {
    // Declared outside the `try` so that the look can still be returned when a later request
    // fails.
    let look: WebsiteLook | undefined;
    try {
      const { technologies } = await fetchTechnology(toWebsiteHostname(address));
      // Without a metadata entry both values are undefined, and nothing is updated.
      const { language, theme } = technologies.find(isMetadataTechnology)?.data ?? {};
      // Set before the updates are sent: if saving the theme is refused, the preview can still
      // show the recognized look.
      look = theme;
      // A missing language or theme leaves a falsy entry, which `Promise.all` accepts as already
      // settled.
      await Promise.all([
        language && updateGroup({ id: GENERAL_TEAM_ID, language_code: language }),
        theme && saveWidgetTheme(theme),
      ]);
    } catch (error) {
      // Swallowed on purpose for the flow: a website that can't be recognized mustn't keep its
      // address from being saved.
      logError("Error updating widget properties", error);
    }
    return look;
  }

  return {
    /** Returns what the website looks like, as far as that could be recognized. */
    async saveWebsite(address: string): Promise<WebsiteLook | undefined> {
      // Not awaited here, so recognizing the look and saving the address run side by side.
      // `adoptLook` catches its errors, so the `finally` below delays the result but can't replace
      // the update's own error.
      const look = adoptLook(address);
      // After a failure too, or the look could arrive after the one that the owner chooses in the next step.
      await updateOrganization({ organizationId: MY, update: { company: { website: address } } }).finally(() => look);
      return look;
    },

    /** Prepares a copy of the website with the widget on it. */
    requestDemo: (address: string) =>
      createMock({ url: address }).then(noop, (error) => logError("Failed to trigger website preview:", error)),

    async learnWebsite(address: string): Promise<void> {
      try {
        // Prevents a second source for a website that the workspace came with or that was
        // submitted before.
        if (await isLearned(address)) return;
        // The source is created for the copilot's agents only; the AI agent is linked below, once
        // the new id is known.
        const { id } = await addWebsiteSource({
          data: {
            max_depth: ScanMode["Full website"].maxDepth,
            url: address,
            agent_ids: await getCopilotAgentIds(),
            start_learning: true,
            manual_skill_assignment: true,
            sync_interval_days: LEARN_AGAIN_AFTER_DAYS,
            name: address,
            skip_verify: true,
          },
        });
        const [agentId] = await aiAgentsQuery.ensure();
        // A workspace without an agent keeps the source unlinked, and the addition is still
        // tracked.
        if (agentId) await addAgentSources({ id: agentId, sources: [id] });
        track().knowledgeHubSourceAdded({ kh_source_type: "website", localization: "setup" });
      } catch (error) {
        logError("Error updating knowledge base", error);
      }
    },

    /** Lets the AI agent recommend the products of a Shopify store, unless it has a product catalogue. */
    async recommendProducts(address: string): Promise<void> {
      try {
        const hostname = toWebsiteHostname(address);
        const [agentId] = await aiAgentsQuery.ensure();
        // Without an agent or a usable hostname there is nothing to recommend, and no request for
        // the technology is sent.
        if (!agentId || !hostname) return;
        const salesAdvisor = await aiAgentSkillQuery.ensure({ agentId, slug: AiAgentSkillSlug.SalesAdvisor });
        // A sales advisor that is already enabled keeps its settings and isn't pointed at this
        // store.
        if (salesAdvisor?.enabled) return;
        const { technologies } = await fetchTechnology(hostname);
        const skills = buildStoreSkills({ hostname, technologies }, salesAdvisor);
        // An empty result means that no skill fits the website's technologies, so the agent isn't
        // patched.
        if (Object.keys(skills).length > 0) await patchAgent({ data: { id: agentId, skills } });
      } catch (error) {
        // Only a warning, since the step is already over and the owner can't act on it here.
        console.warn("The AI agent can't recommend the store's products yet:", error);
      }
    },
  };
}
