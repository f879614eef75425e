/*
 * Shows teammates, teams and profile links with short and long texts.
 */
import { MemoryRouter } from "react-router";
import { AgentProfileLink } from "./AgentProfileLink";
import { DisplayTeam } from "./DisplayTeam";
import { DisplayTeammate } from "./DisplayTeammate";

/**
 * The 200-pixel column is too narrow for the long texts. The second teammate is compact despite an
 * e-mail, the third because it has none.
 */
export function Teammates() {
  return (
    <div style={{ display: "grid", gap: 12, width: 200 }}>
      <DisplayTeammate name="Anna Nowak" email="anna.nowak@a-shop-with-a-long-name.example.com" />
      <DisplayTeammate name="Anna Nowak" email="anna@example.com" compact nameSize="sm" />
      <DisplayTeammate name="Anna Katarzyna Nowak-Wiśniewska" />
    </div>
  );
}

/**
 * One name that fits and one that has to be shortened or wrapped.
 */
export function Teams() {
  return (
    <div style={{ display: "grid", gap: 12, width: 200 }}>
      <DisplayTeam name="Sales" />
      <DisplayTeam name="Support of customers in the south-west" />
    </div>
  );
}

/**
 * The router is needed because `Link` works only inside one. The second entry has no `href` and
 * stays plain content.
 */
export function LinkToAProfile() {
  return (
    <MemoryRouter>
      <div style={{ display: "grid", gap: 12 }}>
        <AgentProfileLink href="/team/teammates/anna@example.com">
          <DisplayTeammate name="Anna Nowak" />
        </AgentProfileLink>
        <AgentProfileLink>
          <DisplayTeammate name="Bruno, who left" />
        </AgentProfileLink>
      </div>
    </MemoryRouter>
  );
}
