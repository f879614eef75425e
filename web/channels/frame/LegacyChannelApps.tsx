import { Suspense } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SettingsWidget } from "@/integrations/apps/SettingsWidget";
import { useInstalledAppData } from "@/services/applications/use-installed-apps";
import { ClientType } from "@/services/configuration/properties/client-types";
import { getIntegratedChatChannels } from "@/services/configuration/properties/integrated-chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

function LegacyChannelApp({ appId, isShown }: { appId: string; isShown: boolean }) {
  const application = useInstalledAppData(appId);
  return <SettingsWidget application={application} hidden={!isShown} aria-hidden={!isShown} />;
}

/**
 * The settings of channels that an application in a frame still connects. A frame that has been mounted is only hidden,
 * so that it keeps its state. Messenger's older integration has a page of its own.
 */
export function LegacyChannelApps({ slug = "" }: { slug?: string }) {
  const hasOwnPagesOnly = usePermission(Permission.AccessToZideVazOnly);
  if (hasOwnPagesOnly) return null;
  const { [ClientType.FACEBOOK_MESSENGER]: _, ...channels } = getIntegratedChatChannels();
  return Object.values(channels)
    .filter(({ info }) => info.hasLegacyIntegration)
    .map(({ info }) => (
      <ContentBoundary key={info.slug}>
        <Suspense>
          <LegacyChannelApp appId={info.appId} isShown={slug.startsWith(info.slug)} />
        </Suspense>
      </ContentBoundary>
    ));
}
