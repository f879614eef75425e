/*
 * Draws the title bar of the archive list from the route's configuration, with the controls for
 * saving a view, filtering and list options on the right. The controls appear together once the
 * teams are no longer pending, and not at all when `isEmpty` is set.
 */
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { Flex } from "@/design-system/flex/Flex";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ListOptionsMenu } from "../../list/ChatListHeader";
import { useArchiveRouteConfig } from "../archive-section";
import { ArchiveFiltersActionMenu } from "../chips/ArchiveFiltersActionMenu";
import { ArchiveViewActionsMenu, SaveArchiveViewControl } from "../views/ArchiveViewControls";
import styles from "./ArchiveList.module.css";

export function ArchiveListHeader({ isEmpty = false }: { isEmpty?: boolean }) {
  const { header, tooltipText, customView, isAiAgentSection } = useArchiveRouteConfig();
  // The default empty list counts as no teams, so without data the list options menu stays hidden.
  // It is also hidden with a single team and in the AI agent section; elsewhere it appears from
  // two teams on.
  const { data: teams = [], isPending } = groupsQuery.useQuery();
  return (
    <ContentHeader
      title={
        <Flex alignItems="center" gap="var(--spacing-1)" className={styles.title}>
          <ContentHeaderTitle as="h1">{header}</ContentHeaderTitle>
          {tooltipText && <LabelInfoTooltip content={tooltipText} />}
        </Flex>
      }
      rightNodeClassName={styles.actions}
      rightNode={
        !isEmpty &&
        // The last one depends on the teams, and would push the others away from the pointer.
        !isPending && (
          <>
            <SaveArchiveViewControl />
            <ArchiveFiltersActionMenu />
            {customView && <ArchiveViewActionsMenu view={customView} />}
            {!isAiAgentSection && teams.length > 1 && <ListOptionsMenu />}
          </>
        )
      }
    />
  );
}
