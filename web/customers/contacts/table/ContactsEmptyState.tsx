/*
 * Picks what stands in for the contacts table when its list is empty. The choice runs in a fixed
 * order: a search or filters that matched nothing, then a workspace with neither contacts nor
 * visitors online, which gets a prompt to connect a channel, and last a segment that is empty
 * although contacts or visitors exist, which gets a button leading to them. The segment, search
 * and filters come from the customer list context; the segment and the workspace are counted by
 * separate queries, because an empty list alone can't tell these cases apart.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Contact } from "@/icons/lib/Contact";
import { Search } from "@/icons/lib/Search";
import { ConnectChannelButton } from "@/routing/settings/ConnectChannelButton";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { useMergedCustomerCount } from "@/services/customer-data/merged-customers.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ContactSegmentId } from "../../segments/customer-segment";
import { useThrottledVisitorsOnlineCount } from "../../traffic/live/use-throttled-visitors-online-count";
import { useCustomerList } from "../customer-list-context";
import { MORE_CHANNELS_TEXTS, NO_CONTACTS_TEXTS, SETUP_TEXTS } from "./empty-state-texts";

/**
 * The first width of each entry doubles as the React key of its row in the illustration, so those
 * numbers have to stay distinct.
 */
const SAMPLE_CONTACTS = [
  { mark: "Lead", tone: "purple", widths: [58, 92] },
  { mark: "VIP", tone: "green", widths: [72, 80] },
  { mark: "Lead", tone: undefined, widths: [48, 98] },
] as const;

function ContactsIllustration() {
  return (
    <Illustration>
      <Panel x={36} y={28} width={248} height={144}>
        {SAMPLE_CONTACTS.map(({ mark, tone, widths }, at) => (
          <g key={widths[0]} transform={`translate(16 ${20 + at * 40})`}>
            <Person x={0} y={0} size={26} tone={tone} />
            <Lines x={36} y={6} widths={widths} heading />
            <Chip x={178} y={5} width={38} tone={tone}>
              {mark}
            </Chip>
          </g>
        ))}
      </Panel>
      <Panel x={166} y={158} width={144} height={42}>
        <IconTile x={9} y={9} size={24} icon={Contact} tone="green" />
        <Words x={41} y={10}>
          New contact
        </Words>
        <Words x={41} y={23} size={8} muted>
          anna@example.com
        </Words>
      </Panel>
    </Illustration>
  );
}

function NoMatches() {
  const { searchQuery, setSearchQuery, dropdownFilterTiles, clearFilters } = useCustomerList();
  // A query and filters can be active together. Both buttons are then shown, while the description
  // speaks of the filters only.
  const hasFilters = dropdownFilterTiles.length > 0;
  return (
    <EmptyState
      centered
      icon={<Icon source={Search} />}
      title={searchQuery ? `No contacts match “${searchQuery}”` : "No matching contacts found"}
      description={
        hasFilters
          ? "Adjust your filters or clear them to see more contacts."
          : "Check the spelling, or try another name, email, or phone number."
      }
      actions={
        <>
          {hasFilters && <Button onClick={clearFilters}>Clear filters</Button>}
          {searchQuery && <ClearSearchButton onClear={() => setSearchQuery(undefined)} />}
        </>
      }
    />
  );
}

export function ContactsEmptyState() {
  const { segment, segmentFilters, segmentDefinitionMissing, searchQuery, dropdownFilterTiles } = useCustomerList();
  const navigate = useNavigate();
  const widget = useChatWidgetStatus();
  const visitors = useThrottledVisitorsOnlineCount();
  const inSegment = useMergedCustomerCount({ filters: segmentFilters });
  const inWorkspace = useMergedCustomerCount({});
  const hasChats = usePermission(Permission.MessagingModuleAccess);

  const isNarrowed = searchQuery !== undefined || dropdownFilterTiles.length > 0;
  // A segment that counts 0 without the search and dropdown filters isn't empty because of them,
  // so it falls through to its own message. While that count is loading or has failed it is
  // undefined, which isn't 0, and the no-match state is shown.
  if (isNarrowed && !segmentDefinitionMissing && inSegment.data?.count !== 0) return <NoMatches />;
  // Until both answers are in, nothing is rendered; otherwise the setup prompt could flash up in a
  // workspace that does have contacts.
  if (widget.isLoading || inWorkspace.isLoading) return null;

  // The text tables have entries for the known segments only, so a segment with another id borrows
  // the texts of the full list.
  const id = Object.values(ContactSegmentId).find((known) => known === segment.id) ?? ContactSegmentId.All;
  const hasContacts = Boolean(inWorkspace.data?.count);
  if (!hasContacts && !visitors) {
    const texts = widget.isWidgetInstalled ? MORE_CHANNELS_TEXTS : SETUP_TEXTS;
    return (
      <EmptyState
        centered
        illustration={<ContactsIllustration />}
        {...texts[id]}
        actions={<ConnectChannelButton isWidgetInstalled={widget.isWidgetInstalled} />}
      />
    );
  }
  // VIP, or an agent without messaging access, is sent to the full list, provided that there are
  // contacts. For example, with 12 contacts an empty Leads segment leads to the online visitors if
  // the agent has that access, and to all contacts if not. Without contacts it is the visitors in
  // either case.
  const [label, path] =
    hasContacts && (id === ContactSegmentId.Vip || !hasChats)
      ? ["See all contacts", `${AppPaths.customers.contacts}/${ContactSegmentId.All}`]
      : ["See who's online", AppPaths.customers.trafficAll];
  return (
    <EmptyState
      centered
      icon={<Icon source={segment.icon} />}
      {...NO_CONTACTS_TEXTS[id]}
      actions={<Button onClick={() => navigate(path)}>{label}</Button>}
    />
  );
}
