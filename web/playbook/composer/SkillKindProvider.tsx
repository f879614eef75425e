/*
 * Hands the kind of a skill down to the components inside the composer, so they needn't get it as
 * a prop.
 */
import { createContext, type ReactNode, useContext } from "react";
import type { SkillModeKind } from "@/services/skill-builder/skill-builder.types";

const SkillKindContext = createContext<SkillModeKind | null>(null);

export function SkillKindProvider({ skillKind, children }: { skillKind: SkillModeKind; children: ReactNode }) {
  return <SkillKindContext value={skillKind}>{children}</SkillKindContext>;
}

/** Whom the skill of the surrounding composer is for. */
export function useSkillKind(): SkillModeKind {
  const skillKind = useContext(SkillKindContext);
  // The context starts as null, so a component outside the provider fails here at once instead of
  // working with a wrong kind.
  if (!skillKind) throw new Error("useSkillKind must be used within SkillKindProvider");
  return skillKind;
}
