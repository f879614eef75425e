/*
 * Frames the edit page of a team and supplies parts for its forms: the name section and the tabs.
 * `TeamEditPage` applies the view permission and draws the page. Inside it, `TeamEditor` reads the
 * teams, finds the one with `teamId` and hands it to the form along with the others. The hook that
 * reads the teams and the form itself come from the caller, so one frame serves either kind.
 */
import type { ComponentType, ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import { type Binding, TextField } from "@/design-system/form/bound-fields";
import { Page } from "@/design-system/page/Page";
import { Tabs } from "@/design-system/tabs/Tabs";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { OpenRecord } from "@/routing/OpenRecord";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { usePermission } from "@/services/permissions/use-permission";
import type { TeamKind } from "../../teams-store";
import { RestrictTeams } from "../RestrictTeams";
import { TeamAvatar } from "../TeamAvatar";
import { TEAM_KINDS } from "../team-kinds";
import styles from "./TeamEdit.module.css";

export interface TeamFormProps<Team> {
  team: Team;
  otherTeams: Team[];
  onCancel: (() => void) | undefined;
}

interface TeamEditPageProps<Team> {
  kind: TeamKind;
  teamId: string;
  /**
   * A hook passed as a prop. `TeamEditor` calls it on every render, so it has to stay the same
   * hook while the page is mounted.
   */
  useTeams: () => Team[];
  form: ComponentType<TeamFormProps<Team>>;
}

function TeamEditor<Team extends { id: string }>({ kind, teamId, useTeams, form: Form }: TeamEditPageProps<Team>) {
  const listPath = useTeamManagementPaths()[TEAM_KINDS[kind].listPath];
  // Called here and not in `TeamEditPage`, so the teams are read only once `RestrictTeams` renders
  // its children.
  const teams = useTeams();
  return (
    <OpenRecord record={teams.find(({ id }) => id === teamId)} listPath={listPath} reason="This team no longer exists.">
      {(team, onCancel) => <Form {...{ team, onCancel }} otherTeams={teams.filter(({ id }) => id !== teamId)} />}
    </OpenRecord>
  );
}

/**
 * The `key` on `Page` remounts everything below it when `teamId` changes, so what was typed for
 * one team can't carry over to the next.
 */
export function TeamEditPage<Team extends { id: string }>(props: TeamEditPageProps<Team>) {
  const { kind, teamId } = props;
  const paths = useTeamManagementPaths();
  const { label, teamPath, viewPermission, managePermission } = TEAM_KINDS[kind];
  // Without the manage permission the page can still be shown, under a title that doesn't speak of
  // editing.
  const title = usePermission(managePermission) ? `Edit ${kind} team` : `${label} team`;
  return (
    <RestrictTeams permission={viewPermission}>
      <Page key={teamId} title={title} back={{ to: paths[teamPath](teamId), label: "Back to teams" }}>
        <TeamEditor {...props} />
      </Page>
    </RestrictTeams>
  );
}

/**
 * Spread into the name field of both create forms and of `TeamNameSection`, so the field is the
 * same everywhere. The last two entries ask browsers and a password manager not to fill it in.
 */
export const TEAM_NAME_PROPS = {
  labelText: "Name",
  placeholder: "Enter team name",
  required: true,
  autoComplete: "off",
  "data-1p-ignore": true,
};

interface TeamNameSectionProps<Values extends FieldValues> extends Binding<Values, string> {
  savedName: string;
  /** Disables the field, and shows as its tooltip. */
  lockedReason?: string;
}

export function TeamNameSection<Values extends FieldValues>({
  savedName,
  lockedReason,
  ...binding
}: TeamNameSectionProps<Values>) {
  // One element for both branches below: on its own, or as the trigger of the tooltip that
  // explains the lock.
  const field = <TextField {...binding} {...TEAM_NAME_PROPS} disabled={lockedReason !== undefined} />;
  return (
    <div className={styles.name}>
      <TeamAvatar name={savedName} size="2xl" />
      {lockedReason ? (
        <Tooltip kind="invert" placement="top" focusableTrigger triggerRenderer={field}>
          {lockedReason}
        </Tooltip>
      ) : (
        field
      )}
    </div>
  );
}

export type TeamTab = "members" | "settings";

interface TeamTabsProps {
  tab: TeamTab;
  onTabChange: (tab: TeamTab) => void;
  memberCount: number;
  members: ReactNode;
  /** Without it there is no Settings tab. */
  settings: ReactNode;
}

export function TeamTabs({ tab, onTabChange, memberCount, members, settings }: TeamTabsProps) {
  // Without settings the members show whatever `tab` says, so "settings" can't select a tab that
  // isn't there. The selected tab and the content both follow `shown`, which keeps them in step.
  const shown = settings ? tab : "members";
  const toTab = (key: TeamTab, label: string) => ({
    key,
    label,
    selected: key === shown,
    // Only reports the click. The parent owns `tab`, and nothing switches until it passes a new
    // one.
    onClick: () => onTabChange(key),
  });
  const items = [
    { ...toTab("members", "Team members"), count: memberCount },
    ...(settings ? [toTab("settings", "Settings")] : []),
  ];
  return (
    <div className={styles.tabs}>
      <Tabs size="lg" items={items} className={styles.tabs__list} />
      {shown === "members" ? members : <div className={styles.settings}>{settings}</div>}
    </div>
  );
}
