import type { MetaChannel } from "@/services/facebook/use-facebook-auth";
import { settingsStore } from "@/stores/settings/use-settings-store";

/** The test guide points at the first page or number that was connected on this device. */
export function rememberFirstAsset(channel: MetaChannel, assetId: string): void {
  const { channelTestGuide, setFirstConnectedChannelAssetId } = settingsStore.getState();
  if (!channelTestGuide[channel].firstConnectedAssetId) setFirstConnectedChannelAssetId(channel)(assetId);
}
