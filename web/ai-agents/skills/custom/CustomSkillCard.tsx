/*
 * Shows one workflow as a skill card, joining its name and description with the switch state and
 * run count from useCustomSkillToggle.
 */
import type { ReactNode } from "react";
import { countOf } from "@/foundation/format/numbers";
import { Automation } from "@/icons/lib/Automation";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { SkillCard } from "../SkillCard";
import { useCustomSkillToggle } from "./use-custom-skill-toggle";

interface CustomSkillCardProps {
  workflow: Workflow;
  /** The viewer may only read. */
  disabled: boolean;
  actions?: ReactNode;
  onOpen: () => void;
}

export function CustomSkillCard({ workflow, disabled, actions, onOpen }: CustomSkillCardProps) {
  // The rest holds enabled, setupRequired and onEnabledChange and is spread onto SkillCard, so a
  // value added to the hook's result becomes a prop there too.
  const { runs, isPending, ...toggle } = useCustomSkillToggle({ workflow, disabled });
  return (
    <SkillCard
      {...toggle}
      {...{ disabled, actions, onOpen }}
      title={workflow.name}
      description={workflow.description}
      icon={Automation}
      isLoading={isPending}
      status={countOf(runs, "run")}
    />
  );
}
