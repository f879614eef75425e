/*
 * Binds the shared redirect layout to paths under `/team/`.
 */
import { PlacementRedirectLayout } from "./PlacementRedirectLayout";

export default function TeamPlacementRedirectLayout() {
  return <PlacementRedirectLayout isInSettings={false} />;
}
