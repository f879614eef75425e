/*
 * Explains why the live list has no rows and offers a way on. The cases are tested in order: no
 * customers at all leads to setup advice, filters that match nobody lead to clearing them, and
 * anything else is treated as a failure to load. The setup texts vary with the segment and with
 * whether connecting more channels is a useful suggestion.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { People } from "@/icons/lib/People";
import { Search } from "@/icons/lib/Search";
import { ChatWithUsButton } from "@/routing/errors/ChatWithUsButton";
import { ConnectChannelButton } from "@/routing/settings/ConnectChannelButton";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { RealTimeSegmentId } from "../segments/customer-segment";

const TRACKS_TRAFFIC = "The widget tracks your traffic so you can interact with people browsing your website.";

/**
 * The Record type requires a title for each segment id, so adding an id without one fails to
 * compile.
 */
const TITLES: Record<RealTimeSegmentId, string> = {
  all: "See who's on your website right now",
  chatting: "See conversations happening on your website",
  supervised: "Monitor and guide ongoing chats",
  queued: "Pick up chats waiting in the queue",
  "waiting-for-reply": "Reply to customers waiting to hear from you",
  invited: "Engage visitors who saw your chat invite",
  browsing: "Invite browsing visitors to chat",
};

/**
 * Without the suggestion, the segment's own title goes with the shared description. With it, the
 * title depends on the segment: "browsing" gives "Reach customers wherever they are", "chatting"
 * gives its own line about other channels, and "queued" keeps its entry in TITLES.
 */
function getSetupTexts(segmentId: RealTimeSegmentId, suggestsChannels: boolean) {
  if (!suggestsChannels) return { title: TITLES[segmentId], description: TRACKS_TRAFFIC };
  // These segments hold people who need not be in a chat, so the text is about reach; the rest are
  // about chats.
  if (segmentId === "all" || segmentId === "invited" || segmentId === "browsing") {
    return {
      title: "Reach customers wherever they are",
      description: "Connecting more channels helps you reach people beyond your website.",
    };
  }
  return {
    title: segmentId === "chatting" ? "Bring more chats from other channels" : TITLES[segmentId],
    description: "Connecting more channels helps bring chats from email, social, and more.",
  };
}

/**
 * `as const` keeps the tones as literal types rather than plain strings. `widths` holds the
 * lengths of the two placeholder lines in a row.
 */
const SAMPLE_VISITORS = [
  { activity: "Chatting", tone: "green", widths: [70, 44] },
  { activity: "Browsing", tone: "purple", widths: [56, 72] },
  { activity: "Invited", tone: undefined, widths: [78, 38] },
] as const;

/**
 * Each row is moved down by 20 + at * 40, which puts the three at 20, 60 and 100 inside a panel
 * 144 high. A fourth would start at 140 and run over the edge. The small panel is drawn last, so
 * it lies over the corner of the large one.
 */
function VisitorsIllustration() {
  return (
    <Illustration>
      <Panel x={44} y={48} width={240} height={144}>
        {SAMPLE_VISITORS.map(({ activity, tone, widths }, at) => (
          <g key={activity} transform={`translate(16 ${20 + at * 40})`}>
            <Person x={0} y={0} size={26} tone={tone} />
            <Lines x={36} y={6} widths={widths} heading />
            <Chip x={154} y={5} width={54} tone={tone}>
              {activity}
            </Chip>
          </g>
        ))}
      </Panel>
      <Panel x={186} y={18} width={124} height={42}>
        <IconTile x={9} y={9} size={24} icon={People} tone="green" />
        <Words x={41} y={10}>
          24 visitors
        </Words>
        <Words x={41} y={23} size={8} muted>
          online right now
        </Words>
      </Panel>
    </Illustration>
  );
}

interface TrafficEmptyStateProps {
  segmentId: RealTimeSegmentId;
  hasCustomers: boolean;
  /**
   * Also true when only the segment filters, so it doesn't tell whether there is anything to
   * clear.
   */
  hasFilters: boolean;
  isWidgetInstalled: boolean;
  /** Absent when the agent has set none: a segment has filters of its own. */
  clearFilters?: () => void;
}

export function TrafficEmptyState({
  segmentId,
  hasCustomers,
  hasFilters,
  isWidgetInstalled,
  clearFilters,
}: TrafficEmptyStateProps) {
  // Channels are suggested only to someone who may connect them and already has the widget;
  // everyone else reads about the widget's own tracking.
  const { hasPermission: canConnect } = usePermissionState(Permission.ManageQuintaroApplications);
  // Comes before the filter check: with no customers at all, clearing filters would change
  // nothing.
  if (!hasCustomers) {
    return (
      <EmptyState
        centered
        illustration={<VisitorsIllustration />}
        {...getSetupTexts(segmentId, isWidgetInstalled && canConnect)}
        actions={<ConnectChannelButton isWidgetInstalled={isWidgetInstalled} to={SettingsPaths.WEBSITES} />}
      />
    );
  }
  // Without `clearFilters` the spread adds nothing, so the title stands alone with neither advice
  // nor button.
  if (hasFilters) {
    return (
      <EmptyState
        centered
        icon={<Icon source={Search} />}
        title="No matching customers found"
        {...(clearFilters && {
          description: "Adjust your filters or clear them to see all customers.",
          actions: (
            <Button kind="secondary" onClick={clearFilters}>
              Clear filters
            </Button>
          ),
        })}
      />
    );
  }
  // Reached when there are customers and no filter that could have removed them, yet no rows
  // arrived. An empty list can't be explained here, so it is shown as a failure.
  return (
    <EmptyState
      centered
      icon={<Icon source={AlertCircle} />}
      title="Can't load this view"
      description="Try reloading, if you still need help, please chat with us"
      actions={
        <>
          <Button kind="primary" onClick={reloadPage}>
            Reload
          </Button>
          <ChatWithUsButton />
        </>
      }
    />
  );
}
