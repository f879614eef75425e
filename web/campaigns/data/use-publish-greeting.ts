import { useRef } from "react";
import { useNavigate } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { Attempt } from "@/foundation/http/create-once";
import { createGreeting } from "@/services/configuration/greetings/greetings.create";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { getSavedCampaignPath } from "../campaign-paths";
import { CampaignStrings } from "../campaign-strings";
import type { GreetingPayload } from "../model/campaign.types";

interface PublishOptions {
  skipNavigate?: boolean;
  onMutationSuccess?: (greeting: Greeting) => void;
  /** For whoever creates several campaigns; otherwise all calls are attempts at one. */
  attempt?: Attempt;
}

const { success, error } = CampaignStrings.campaigns.createToast;

/** Creates a campaign, one at a time: a call made while another runs is ignored. */
export function usePublishGreeting() {
  const navigate = useNavigate();
  const formAttempt = useRef<unknown>(undefined);
  const { run, isPending } = useAsyncAction();

  /** Never rejects. Resolves to whether this call created the campaign. */
  async function publish(payload: GreetingPayload, options: PublishOptions = {}): Promise<boolean> {
    let created: Greeting | undefined;
    const isStillMounted = await run(
      async () => {
        created = await createGreeting(payload, options.attempt ?? formAttempt);
      },
      { successMessage: success, errorMessage: error },
    );
    if (!created) return false;
    options.onMutationSuccess?.(created);
    if (isStillMounted && !options.skipNavigate) await navigate(getSavedCampaignPath(created));
    return true;
  }

  return { createGreeting: publish, isPending };
}
