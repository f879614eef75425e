import { HeroBanner } from "../list/hero/HeroBanner";

/** Helps to create the first skill, as long as none is published. */
export function StarterPack() {
  return <HeroBanner />;
}
