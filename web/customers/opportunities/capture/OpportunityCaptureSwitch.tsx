/*
 * Shows the switch that turns opportunity capture on or off, and reports its failures as toasts.
 * The hook does the work and tells a setting that couldn't be changed from campaigns that couldn't
 * be started, so each gets its own message. Users without the permission see the current value,
 * locked and with an explanation.
 */
import { useEffect } from "react";
import { Flex } from "@/design-system/flex/Flex";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useIsNarrowWindow } from "@/inbox/narrow/use-narrow-layout";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useOpportunityCapture } from "./use-opportunity-capture";

const LABEL = "Capture opportunities";

const showError = (content: string) => void showToast({ kind: "error", content });

export function OpportunityCaptureSwitch() {
  const isNarrow = useIsNarrowWindow();
  const canChange = usePermission(Permission.ManageAllGreetings);
  const { isEnabled, isLoading, isMutating, isQueryError, toggle } = useOpportunityCapture({
    onMutationError: () => showError("Couldn't change opportunity capture. Try again."),
    onSyncError: () => showError("Some campaigns couldn't be started. You can start them under “View all”."),
  });
  // Running this as an effect shows the toast once when the query turns to an error, not again on
  // each render.
  useEffect(() => {
    if (isQueryError) showError("Couldn't load the opportunity capture setting.");
  }, [isQueryError]);

  const state = isLoading || isMutating ? "loading" : "regular";
  // Built once, because it is used either by itself or as the trigger of the tooltip. A missing
  // permission outweighs loading, so such a user sees the lock even while data is on its way.
  const control = (
    <Switch size="compact" ariaLabel={LABEL} on={isEnabled} state={canChange ? state : "locked"} onChange={toggle} />
  );
  // The text is no label element: a stray click on it would publish campaigns.
  return (
    <Flex gap="var(--spacing-2)">
      <Text as="span" size="sm" aria-hidden>
        {isNarrow ? "Capture" : LABEL}
      </Text>
      {canChange ? (
        control
      ) : (
        <Tooltip kind="invert" placement="bottom" portal triggerRenderer={control}>
          Only an administrator can change this.
        </Tooltip>
      )}
      <InfoNote text="About opportunity capture" placement="bottom">
        Turning this on starts a campaign for every shopping opportunity, and visitors see them at once. Turning it off
        leaves them running.
      </InfoNote>
    </Flex>
  );
}
