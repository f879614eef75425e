/** The snippet that loads an organization's widget on any HTML page. */
export const buildWidgetCode = (scriptUrl: string, organizationId: string): string => `<!-- Ruxo App widget -->
<script
  async
  src="${scriptUrl}"
  data-organization-id="${organizationId}"
></script>`;
