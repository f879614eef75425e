import { useNavigate } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useCreateGreeting } from "@/services/configuration/greetings/greetings.create";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { getSavedCampaignPath } from "../campaign-paths";
import { CampaignStrings } from "../campaign-strings";
import type { GreetingPayload } from "../model/campaign.types";

interface PublishOptions {
  skipNavigate?: boolean;
  onMutationSuccess?: (greeting: Greeting) => void;
  onMutationError?: (error: unknown) => void;
}

const { success, error } = CampaignStrings.campaigns.createToast;

/** Creates a campaign, one at a time: a call made while another runs is ignored. */
export function usePublishGreeting() {
  const navigate = useNavigate();
  const { mutateAsync } = useCreateGreeting();
  const { run, isPending } = useAsyncAction();

  /** Never rejects. Resolves to whether this call created the campaign. */
  async function createGreeting(payload: GreetingPayload, options: PublishOptions = {}): Promise<boolean> {
    let created: Greeting | undefined;
    const isStillMounted = await run(
      async () => {
        created = await mutateAsync({ create: payload }, { onError: options.onMutationError });
      },
      { successMessage: success, errorMessage: error },
    );
    if (!created) return false;
    options.onMutationSuccess?.(created);
    if (isStillMounted && !options.skipNavigate) await navigate(getSavedCampaignPath(created.id, payload));
    return true;
  }

  return { createGreeting, isPending };
}
