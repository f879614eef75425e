/*
 * Lets the user pick the team whose forms are being set up, and shows nothing when there are fewer
 * than two teams to choose from. The current team comes from `useFormsTeam`; a new choice is
 * tracked and then written to the `GROUP_PARAM` search param, not kept in local state.
 */
import { classNames } from "@/design-system/class-names";
import { Picker } from "@/design-system/picker/Picker";
import { Text } from "@/design-system/text/Text";
import { useChatTeamOptions } from "@/people/pickers/use-chat-team-options";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./Forms.module.css";
import { GROUP_PARAM } from "./group-search-param";
import { useFormsTeam } from "./use-forms-team";

const LABEL = "Set up for team";

export function FormsGroupSelector() {
  const options = useChatTeamOptions();
  // Made a string so that it can be compared with the option keys.
  const current = String(useFormsTeam());
  const writeSearchParams = useSearchParamsWriter();
  // Stays below the hooks, which must run on each render even when nothing is shown.
  if (options.length <= 1) return null;

  function select(key: string | undefined) {
    // An empty choice or the current team again is neither tracked nor written to the URL.
    if (key === undefined || key === current) return;
    track().widgetFormTeamSwitched({ from_team_id: current, to_team_id: key });
    writeSearchParams({ [GROUP_PARAM]: key }, { push: true });
  }

  return (
    <div className={styles.team}>
      <Text className={classNames(styles.team__label, styles.secondary)}>{LABEL}</Text>
      <div className={styles.team__picker}>
        <Picker
          ariaLabel={LABEL}
          size="compact"
          hideClearButton
          options={options}
          selected={options.filter(({ key }) => key === current)}
          onSelect={(chosen) => select(chosen?.[0]?.key)}
        />
      </div>
    </div>
  );
}
