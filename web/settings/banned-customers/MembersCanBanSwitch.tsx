/*
 * Shows the switch that decides whether members may ban customers. The setting's hook holds the
 * value and does the saving, while this component turns its flags into the state of the switch and
 * its outcomes into toasts. A successful change is also tracked, with the old and the new value.
 */
import { useEffect, useId } from "react";
import { classNames } from "@/design-system/class-names";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { track } from "@/services/analytics/analytics.instance";
import { useMembersCanBanCustomersSetting } from "@/services/user-configuration/use-members-can-ban-customers-setting";
import styles from "./BannedCustomersPage.module.css";

const LABEL = "Allow members to ban customers";

const reportFailure = () => void showToast({ kind: "error", content: "Couldn't save changes." });
const toAnalyticsValue = (isAllowed: boolean) => (isAllowed ? "enabled" : "disabled");

export function MembersCanBanSwitch({ isLocked }: { isLocked: boolean }) {
  const id = useId();
  const { isEnabled, isLoading, isMutating, isQueryError, setEnabled } = useMembersCanBanCustomersSetting({
    onMutationError: reportFailure,
    onMutationSuccess(wasAllowed, isAllowed) {
      showToast({ kind: "success", content: "Changes saved." });
      track().bannedCustomersMemberPermissionToggled({
        banned_customers_member_permission_new_value: toAnalyticsValue(isAllowed),
        banned_customers_member_permission_previous_value: toAnalyticsValue(wasAllowed),
      });
    },
  });
  // Run as an effect, so the toast appears when the error flag turns true and not at each render
  // while it stays true.
  useEffect(() => {
    if (isQueryError) reportFailure();
  }, [isQueryError]);

  // Applies only once nothing is loading or being saved, because "loading" takes precedence. A
  // viewer without the right therefore sees the lock after the value has arrived.
  const idleState = isLocked ? "locked" : "regular";
  return (
    <div className={classNames(styles.inline, styles.setting)}>
      <Switch
        id={id}
        size="compact"
        ariaLabel={LABEL}
        on={isEnabled}
        state={isLoading || isMutating ? "loading" : idleState}
        onChange={setEnabled}
      />
      <label htmlFor={id}>
        <Text>{LABEL}</Text>
      </label>
    </div>
  );
}
