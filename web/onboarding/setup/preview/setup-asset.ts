import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import type { ThemedAsset } from "../flow/setup-flow.types";

/** An image of the wizard. Both of its files are in `public/onboarding/setup/`. */
export function getSetupAsset(name: string): ThemedAsset {
  const getUrl = (theme: keyof ThemedAsset) =>
    joinUrl(`onboarding/setup/${name}-${theme}.svg`, getConfig().cdn.ruxoPath);
  return { light: getUrl("light"), dark: getUrl("dark") };
}
