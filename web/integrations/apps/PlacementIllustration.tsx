/*
 * Draws a small schematic picture of the place where an application shows. The place picks one of
 * two layouts, a conversation or ticket with details beside it or a page of the application's own,
 * and each layout varies its contents by the same place. The tone comes from a table, and the
 * label is passed on to the illustration.
 */
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { Bubble, IconTile, Lines, Panel, Person } from "@/design-system/illustration/shapes";
import { Apps } from "@/icons/lib/Apps";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import type { PlaceId } from "./app-placements";

/**
 * Typed as a Record over PlaceId, so adding a place without giving it a tone fails to compile.
 */
const TONES: Record<PlaceId, Tone> = {
  "customer-details": "blue",
  settings: "purple",
  fullscreen: "green",
  "e-commerce": "yellow",
  "ticket-details": "blue",
};

/** A conversation, with the app in the details beside it. */
function DetailsPlace({ place }: { place: PlaceId }) {
  // The details panel comes second so that it lies over the first: the first spans x 24 to 230 and
  // the second starts at 218, an overlap of 12. Both are centred on y 110 (28 + 164 / 2 and 44 +
  // 132 / 2), so a change to one height needs a matching change to its y.
  return (
    <>
      <Panel x={24} y={28} width={206} height={164}>
        {place === "ticket-details" ? (
          <>
            <Person x={16} y={18} />
            <Lines x={46} y={22} widths={[90, 60]} heading />
            <Lines x={16} y={58} widths={[168, 150, 160, 96]} />
          </>
        ) : (
          <>
            <Bubble x={16} y={20} widths={[88, 62]} />
            <Bubble x={78} y={72} widths={[82, 90]} own />
            <Bubble x={16} y={124} widths={[70]} />
          </>
        )}
      </Panel>
      <Panel x={218} y={44} width={118} height={132}>
        <Person x={14} y={14} tone="gray" />
        <Lines x={44} y={18} widths={[54, 38]} heading />
        <IconTile x={14} y={52} size={26} icon={place === "e-commerce" ? ShoppingCart : Apps} />
        <Lines x={48} y={58} widths={[52, 36]} heading />
        <Lines x={14} y={94} widths={[90, 74]} />
      </Panel>
    </>
  );
}

/** A page of the app's own. */
function PagePlace({ place }: { place: PlaceId }) {
  // Positions inside the panel count from its own corner. The two cards of the fullscreen page
  // fill its width of 280 evenly: 18 margin, 116 card, 12 gap, 116 card, 18 margin. Any place
  // other than settings gets these cards.
  return (
    <Panel x={40} y={28} width={280} height={164}>
      <IconTile x={18} y={18} size={28} icon={Apps} />
      <Lines x={56} y={26} widths={[96, 62]} heading />
      {place === "settings" ? (
        <>
          <Lines x={18} y={70} widths={[70]} heading />
          <Panel x={18} y={82} width={150} height={22} />
          <Lines x={18} y={120} widths={[54]} heading />
          <Panel x={18} y={132} width={150} height={22} />
        </>
      ) : (
        <>
          <Panel x={18} y={66} width={116} height={80}>
            <Lines x={12} y={14} widths={[64, 88, 76, 50]} heading />
          </Panel>
          <Panel x={146} y={66} width={116} height={80}>
            <Lines x={12} y={14} widths={[52, 84, 90, 60]} heading />
          </Panel>
        </>
      )}
    </Panel>
  );
}

export function PlacementIllustration({ place, label }: { place: PlaceId; label: string }) {
  // Picks between components defined at module level, so the choice keeps its identity across
  // renders and React doesn't remount the drawing.
  const Place = place === "settings" || place === "fullscreen" ? PagePlace : DetailsPlace;
  return (
    <Illustration tone={TONES[place]} label={label}>
      <Place place={place} />
    </Illustration>
  );
}
