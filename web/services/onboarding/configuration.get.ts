import { useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { onboardingClient } from "./legacy-products.instance";

/** The owner's answers in the set-up wizard. */
export const useOnboardingConfiguration = () =>
  useQuery({
    queryKey: ["onboarding-configuration", "configuration"],
    queryFn: () => unwrap(onboardingClient().getConfiguration()),
  });
