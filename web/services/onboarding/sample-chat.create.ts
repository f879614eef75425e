import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { onboardingClient } from "./onboarding.instance";

/** Asks for the workspace's example chat. It arrives like any other chat; asking again makes no second one. */
export const useCreateSampleChat = createMutationHook({
  mutationFn: () => unwrap(onboardingClient().createSampleChat()),
});
