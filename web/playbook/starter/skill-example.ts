import type { IconComponent } from "@/icons/icon-component";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";

/** A skill that the user can start from. */
export interface SkillExample {
  id: string;
  prompt: string;
  apps: readonly WorkflowApp[];
}

export interface RotatorExample extends SkillExample {
  /** A short sentence. */
  headline: string;
}

export interface ListedExample extends SkillExample {
  title: string;
  icon: IconComponent;
}
