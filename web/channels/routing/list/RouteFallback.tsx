/*
 * Shows and changes the team that takes over when no rule applies. The caller supplies the
 * settings query, the saved team and a save function, and a pick travels through `choose` to
 * `mutateWithRetry`, which reports the outcome. Until that settles, the picker shows the pick and
 * not the saved value.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Icon } from "@/design-system/icon/Icon";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { ArrowsShuffle } from "@/icons/lib/ArrowsShuffle";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";
import { getDeletedTeamError, useTeamOptions } from "../use-team-options";
import styles from "./ChatRulesList.module.css";
import { mutateWithRetry } from "./mutate-with-retry";

/** Where a channel keeps its fallback team. */
export interface FallbackTeam {
  query: { isLoadingError: boolean; isLoading: boolean; refetch: () => unknown };
  /**
   * Undefined as long as the settings have no value to give, for example while they load.
   */
  defaultGroupId: number | undefined;
  isPending: boolean;
  /** Resolves once `defaultGroupId` has the new value. */
  save: (groupId: number) => Promise<unknown>;
}

interface RouteFallbackProps extends FallbackTeam {
  label?: string;
  disabled?: boolean;
}

/** The team that gets the chats which no rule matches. */
export function RouteFallback({
  query,
  defaultGroupId,
  isPending,
  save,
  label = strings.fallback.label,
  disabled = false,
}: RouteFallbackProps) {
  const options = useTeamOptions();
  // Takes precedence over `defaultGroupId` while a save runs. With team 3 saved and 5 picked, the
  // picker shows 5 at once. After a success it stays at 5, as `save` resolves only when the saved
  // value has changed; after a failure it drops back to 3.
  const [pendingChoice, setPendingChoice] = useState<number>();

  function choose(groupId: number) {
    // Picking the saved team again sends no request and shows no toast.
    if (groupId === defaultGroupId) return;
    setPendingChoice(groupId);
    void mutateWithRetry({
      mutate: save,
      payload: groupId,
      successMessage: strings.fallback.updateSuccess,
      errorMessage: strings.fallback.updateError,
      // Clears the pick on failure as well, or the picker would go on showing a team that was not
      // saved.
      onSettled: () => setPendingChoice(undefined),
    });
  }

  if (query.isLoadingError) {
    return (
      <Alert kind="error" primaryButton={{ children: strings.retryAction, onClick: () => query.refetch() }}>
        {strings.fallback.loadError}
      </Alert>
    );
  }
  return (
    <div className={styles.fallback}>
      <Text className={styles.fallback__label}>
        <Icon source={ArrowsShuffle} className={styles.muted} />
        {label}
      </Text>
      <div className={styles.fallback__picker}>
        {query.isLoading ? (
          <SkeletonText animated width={180} height={36} />
        ) : (
          <KeyPicker
            ariaLabel={strings.fallback.pickerAriaLabel}
            placeholder={strings.editor.actions.selectTeamPlaceholder}
            options={options}
            selectedKey={String(pendingChoice ?? defaultGroupId)}
            disabled={disabled || isPending}
            error={disabled ? undefined : getDeletedTeamError(options, pendingChoice ?? defaultGroupId)}
            onChange={(key) => choose(Number(key))}
          />
        )}
      </div>
    </div>
  );
}
