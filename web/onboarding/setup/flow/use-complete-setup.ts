/*
 * Finishes the wizard by building one completion, made of the progress to save and the event to
 * report, and handing it to `useSendCompletion`. If that fails, the same completion goes into this
 * device's storage, where `SetupCompletionRetry` finds it later. The caller never sees the error,
 * so the step that ends the wizard needs no handling of its own.
 */
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { resolveLegacyProductOrigin } from "@/services/accounts/products/resolve-legacy-product-origin";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { parseProductSource } from "@/services/configuration/product-source";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getCachedWebsitesPage } from "@/services/websites/websites.list";
import { WebsiteStatus } from "@/services/websites/websites.types";
import { useSetupStore } from "../setup-store";
import { useSetupStep } from "./SetupStepProvider";
import type { SetupCompletion } from "./setup-storage";
import { useSendCompletion } from "./use-send-completion";

/** Returns nothing for a workspace that came from nowhere in particular. */
function getCompletionEvent(): SetupCompletion["event"] {
  const { source_id: sourceId, source_url: sourceUrl } = productSourceQuery.read() ?? {};
  // The source id takes precedence; the URL is consulted only when the id yields no known
  // platform.
  const source = parseProductSource(sourceId) ?? resolveLegacyProductOrigin(sourceUrl);
  if (!source) return undefined;
  const firstAgentId = aiAgentsQuery.read()?.[0];
  const websites = getCachedWebsitesPage()?.websites.results;
  // Data that hasn't been loaded leaves its field undefined rather than false, so unknown isn't
  // reported as "no".
  return {
    source,
    is_ai_agent_enabled: firstAgentId ? aiAgentQuery.read(firstAgentId)?.enabled : undefined,
    is_widget_activated: websites?.some(({ status }) => status === WebsiteStatus.CONNECTED),
  };
}

/** Ends the wizard, also after a failure: the page then completes the set-up when it next starts. */
export function useCompleteSetup() {
  const { storage } = useSetupStep();
  const isOwner = usePermission(Permission.ViewOwnerSetupSteps);
  const sendCompletion = useSendCompletion();

  return async function completeSetup(): Promise<void> {
    // An invited administrator sends only `setup_completed`. An owner also sends
    // `setup_owner_completed`, unless the progress already has it.
    const completesForOwner = isOwner && !getOnboardingProgressData()?.setup_owner_completed;
    const completion: SetupCompletion = {
      progress: { setup_completed: true, ...(completesForOwner && { setup_owner_completed: true }) },
      event: getCompletionEvent(),
    };
    try {
      await sendCompletion(storage, completion);
    } catch (error) {
      logError("Failed to complete setup:", error);
      // Stored before the wizard is left, because `loadSetup` checks for this entry to avoid
      // opening the wizard again.
      storage.setFailedCompletion(completion);
      useSetupStore.getState().skipSetup();
      showToast({ content: "Couldn't complete setup.", kind: "error" });
    }
  };
}
