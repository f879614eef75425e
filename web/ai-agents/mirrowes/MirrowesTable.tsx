/*
 * Lists the stories in a table and decides what a press on a row or in its menu does. Renaming and
 * deleting only put the dialog's type and the story's id in the automations store, and the dialogs
 * rendered beside the table take it from there. Opening a story from its row depends on its
 * version: it leads to a page of this app or to an external one.
 */
import { useNavigate } from "react-router";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MirroweColored } from "@/icons/lib/MirroweColored";
import { TextFields } from "@/icons/lib/TextFields";
import { LIVE_CHAT_CHANNEL, type MirroweChannel, type MirroweStory } from "@/services/mirrowe/mirrowe.types";
import { useAutomationsStore } from "@/stores/automations";
import { getChannelIcon } from "./channel-icon";
import { MirroweStatus } from "./MirroweStatus";
import styles from "./Mirrowes.module.css";
import { mirrowePath } from "./mirrowe-paths";

/**
 * Compared strictly, so a story with any other version, or with none, opens inside the app.
 */
const OLD_VERSION = 1;

/**
 * Edit goes to the path inside the app whatever the story's version is, unlike a click on the row.
 */
function ActionsCell({ story: { id, name } }: { story: MirroweStory }) {
  const navigate = useNavigate();
  const openModal = useAutomationsStore((state) => state.mirrowes.openModal);
  return (
    <RowMenu
      subject={name}
      triggerLabel="Open actions menu"
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: () => void navigate(mirrowePath(id)) },
        {
          key: "rename",
          label: "Rename",
          icon: TextFields,
          onClick: () => openModal({ type: "rename-mirrowe", storyId: id }),
        },
        {
          key: "delete",
          label: "Delete",
          icon: Delete,
          kind: "warning",
          onClick: () => openModal({ type: "delete-mirrowe", storyId: id }),
        },
      ]}
    />
  );
}

/**
 * The first channel lends its icon to the whole cell: a Slack channel "Team" followed by a
 * Telegram channel "News" shows the Slack icon and "Team, News".
 */
function ChannelsCell({ channels }: { channels: MirroweChannel[] }) {
  const [first] = channels;
  // The columns pass in filtered channels, so a story on Messenger alone gets "-" under "Live
  // chat".
  if (!first) return "-";
  return (
    <div className={styles.line}>
      <Icon source={getChannelIcon(first.type)} size="small" />
      <OverflowTooltipText text={channels.map(({ name }) => name).join(", ")} />
    </div>
  );
}

/**
 * Both channel columns split on this one test, so a channel appears in exactly one of them.
 */
const isLiveChat = ({ type }: MirroweChannel) => type === LIVE_CHAT_CHANNEL;

/**
 * Defined outside the component, so the table receives the same array on each render.
 */
const COLUMNS: TableColumn<MirroweStory>[] = [
  {
    key: "name",
    header: "Name",
    size: 160,
    fullWidth: true,
    sortable: true,
    // Sorts without regard to capitals: compared as they are, "Zebra" would come before "apple".
    sortValue: ({ name }) => name.toLowerCase(),
    renderCell: ({ name }) => (
      <div className={styles.line}>
        <Icon source={MirroweColored} />
        <OverflowTooltipText text={name} />
      </div>
    ),
  },
  { key: "status", header: "Status", size: 144, renderCell: (story) => <MirroweStatus story={story} /> },
  {
    key: "live-chat",
    header: "Live chat",
    size: 124,
    renderCell: ({ channels }) => <ChannelsCell channels={channels.filter(isLiveChat)} />,
  },
  {
    key: "other-channels",
    header: "Other channels",
    size: 176,
    renderCell: ({ channels }) => <ChannelsCell channels={channels.filter((channel) => !isLiveChat(channel))} />,
  },
  { ...ROW_MENU_COLUMN, renderCell: (story) => <ActionsCell story={story} /> },
];

const getRowId = ({ id }: MirroweStory) => id;

export function MirrowesTable({ stories }: { stories: MirroweStory[] }) {
  const navigate = useNavigate();

  // Has three outcomes: another version navigates in the app, the old one opens `stories/<id>`
  // below the configured address, and the old one without such an address does nothing.
  function open({ id, version }: MirroweStory): void {
    // Read at the click rather than at import, so the value in force at that moment counts.
    const { mirrowe } = getConfig().web;
    if (version !== OLD_VERSION) void navigate(mirrowePath(id));
    else if (mirrowe) openExternalUrl(joinUrl(`stories/${id}`, mirrowe));
  }

  return (
    <Table
      data={stories}
      columns={COLUMNS}
      getRowId={getRowId}
      size="large"
      tableHeight="100%"
      pinnedHeader
      pinnedColumns={["name"]}
      onRowClick={({ item }) => open(item)}
    />
  );
}
