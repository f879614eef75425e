/*
 * Steps a campaign preview through its example messages on a timer, from index 0 to 2 and back to
 * 0. The second hook decides whether the personalized look shows and passes that one flag to the
 * first as both its reset key and its rotation switch.
 */
import { useState } from "react";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import { useInterval } from "@/foundation/react/use-interval";

const ROTATION_INTERVAL = 4300;
const VARIANT_COUNT = 3;

/** Which example of a personalized message shows. It starts over whenever `showPersonalized` changes. */
export function useVariantIndex(showPersonalized: boolean, isRotating: boolean): number {
  const [state, setState] = useState({ showPersonalized, index: 0 });
  // Setting state during render makes React render again before it paints, so the old index never
  // shows with the new mode.
  if (state.showPersonalized !== showPersonalized) setState({ showPersonalized, index: 0 });
  const isStill = usePreferReducedMotions() || !isRotating;
  useInterval(
    () => setState({ showPersonalized, index: (state.index + 1) % VARIANT_COUNT }),
    isStill ? null : ROTATION_INTERVAL,
  );
  return state.index;
}

export function usePersonalizedPreviewRotation({ isAiCampaign }: { isAiCampaign: boolean }) {
  const [isSectionActive, setPersonalizeSectionActive] = useState(false);
  const showPersonalized = isAiCampaign || isSectionActive;
  const variantIndex = useVariantIndex(showPersonalized, showPersonalized);
  return { showPersonalized, variantIndex, setPersonalizeSectionActive };
}
