import { SkeletonText } from "../skeleton/SkeletonText";

/** A placeholder for a chip whose options are loading. */
export function FiltersSkeletonLoader() {
  return <SkeletonText animated width={138} height={32} />;
}
