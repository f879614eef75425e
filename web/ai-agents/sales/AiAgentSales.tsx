/*
 * Lays out the sales page of an agent according to how far its website's setup has come. The agent
 * gives the website's id, the website gives a status, and the status becomes the setup state that
 * decides every section below the store area. Results appear only when the website is ready, and
 * customer stories only until then.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getWebsiteSetupState, WebsiteSetupState } from "@/services/upsell/use-assign-website-to-agent";
import { useWebsite } from "@/services/websites/website.get";
import { AiAgentSalesResults } from "./results/AiAgentSalesResults";
import styles from "./Sales.module.css";
import { SalesEngine } from "./skills/SalesEngine";
import { SalesSkillChooser } from "./skills/SalesSkillChooser";
import type { SalesSkillId } from "./skills/sales-skills";
import { SalesStoreArea } from "./store/SalesStoreArea";
import { CustomerStoryCard } from "./stories/CustomerStoryCard";
import { getCustomerStories } from "./stories/customer-stories";
import storyStyles from "./stories/Stories.module.css";

/** Connects an AI agent to the business's store, and shows what it sells with and how much. */
export function AiAgentSales() {
  const { agentId = "" } = useParams();
  const { website_uuid: websiteUuid } = aiAgentQuery.useSuspenseQuery(agentId).data;
  // Hooks can't be called conditionally, so an agent without a website disables the query instead
  // of skipping it.
  const { data: website } = useWebsite(websiteUuid ?? "", { enabled: websiteUuid !== null });
  // Without a website id the status is undefined, whatever the query may hold.
  const setupState = getWebsiteSetupState(websiteUuid ? website?.status : undefined);
  // Kept here, above both the chooser and the engine, so that the selected skill survives the
  // switch from one to the other when a store is connected.
  const [selectedSkillId, onSelectedSkillChange] = useState<SalesSkillId | null>(null);
  const skills = { selectedSkillId, onSelectedSkillChange };
  return (
    <div className={styles.sales}>
      <SalesStoreArea agentId={agentId} websiteUuid={websiteUuid} websiteSetupState={setupState} />
      {setupState === WebsiteSetupState.Ready && <AiAgentSalesResults agentId={agentId} />}
      {setupState === WebsiteSetupState.None ? <SalesSkillChooser {...skills} /> : <SalesEngine {...skills} />}
      {setupState !== WebsiteSetupState.Ready && (
        <section aria-label="Customer stories" className={storyStyles.stories}>
          {getCustomerStories().map((story) => (
            <CustomerStoryCard key={story.company} story={story} />
          ))}
        </section>
      )}
    </div>
  );
}
