/*
 * Shows product recommendations as one card, whichever of the two underlying skills is in use. The
 * sales advisor hook resolves that skill, whose slug then decides whether a catalogue is looked
 * up, which skill the switch targets and which one the success message reports on. The patch is
 * built from both the target and the hook's remaining data.
 */
import { useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { countOf } from "@/foundation/format/numbers";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { isProductImportRunning, useProductCatalog } from "@/services/product-catalog/product-catalogs";
import { patchSalesAdvisorSkillsExclusive } from "@/services/upsell/patch-sales-advisor-skills-exclusive";
import { useSalesAdvisor } from "@/services/upsell/use-sales-advisor";
import { SkillCard } from "../SkillCard";
import { describeSwitch } from "../skill-texts";
import { trackSkillToggle } from "../track-skill-toggle";
import type { BuiltInSkillCardProps } from "./BuiltInSkillCard";
import { isSkillComplete } from "./built-in-skills";

/** Two skills of the agent stand behind this card: one for a Shopify store, one for any other product catalogue. */
export function ProductCatalogSkillCard({ skill: { name, ...texts }, disabled, onOpen }: BuiltInSkillCardProps) {
  const { agentId = "" } = useParams();
  // The rest of the result is handed on whole to the patch helper, so a field added to the hook's
  // result reaches it too.
  const { resolved, isSalesAdvisorPending, ...skills } = useSalesAdvisor(agentId);
  const { slug, skill } = resolved;
  // Only the SalesAdvisor skill names a catalogue here. For the Shopify one the id stays
  // undefined.
  const catalogId = slug === AiAgentSkillSlug.SalesAdvisor ? skill.settings?.catalog_id : undefined;
  // The setting is checked at run time because it may not be a string. The hook itself is called
  // either way, as hooks can't be conditional.
  const { data: catalog, isLoading } = useProductCatalog(typeof catalogId === "string" ? catalogId : "");
  const { mutate, isPending } = usePatchAiAgent({
    // These skills come from the response and shadow the outer variable of the same name.
    onSuccess({ skills }) {
      const isOn = skills[slug]?.enabled ?? false;
      trackSkillToggle(slug, isOn);
      showToast({ kind: "success", content: describeSwitch(isOn) });
    },
    onError: () => void showToast({ kind: "error", content: "Couldn't save skill." }),
  });

  // A running import keeps the switch in its loading state even when no save is pending.
  const isImporting = catalog !== undefined && isProductImportRunning(catalog);

  // The import is checked before the status, so no count appears while products still arrive. A
  // ready catalogue with 12 products passes 12 to countOf; any other status reads "Waiting for
  // products".
  function getStatus(): string | undefined {
    if (!catalog) return undefined;
    if (isImporting) return "Importing products…";
    return catalog.status === "ready" ? countOf(catalog.product_count, "product") : "Waiting for products";
  }

  // Setup is not demanded while the sales advisor is pending, or the card could ask for it before
  // the real skill is known.
  return (
    <SkillCard
      {...texts}
      disabled={disabled}
      title={name}
      enabled={skill.enabled}
      isLoading={isPending || isSalesAdvisorPending || isLoading || isImporting}
      setupRequired={!isSalesAdvisorPending && !skill.enabled && !isSkillComplete(skill)}
      status={getStatus()}
      onEnabledChange={(enabled) =>
        mutate({
          data: { id: agentId, skills: patchSalesAdvisorSkillsExclusive({ target: { slug }, enabled, ...skills }) },
        })
      }
      onOpen={disabled ? undefined : onOpen}
    />
  );
}
