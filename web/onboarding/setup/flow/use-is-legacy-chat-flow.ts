import { useSetupFlow } from "./SetupStepProvider";

/** Whether the owner comes from the legacy live-chat product. */
export function useIsLegacyChatFlow(): boolean {
  const { flowKey, legacyProduct } = useSetupFlow();
  return flowKey === "owner_legacy" && legacyProduct === "quintaro";
}
