// Fills the plan page from the chosen days and the latest orders, and asks the embedding page to
// open the contacts.
document.getElementById("customers").addEventListener("click", () => {
  post("navigate_from_full_screen_widget", "/customers/contacts");
});

const read = async (path) => (await fetch(path)).json();
const [{ days }, { orders }] = await Promise.all([read("days"), read("orders")]);
document.getElementById("summary").textContent = days.length
  ? `${orders.length} orders leave on ${days.join(", ")}.`
  : "Choose delivery days in the settings first.";
/**
 * Deals the days out in turn: with Tuesday and Friday, the third order gets Tuesday again.
 */
const rows = days.length ? orders.map(({ id, customer }, at) => [days[at % days.length], customer, id]) : [];
for (const cells of rows) {
  const row = document.querySelector("tbody").insertRow();
  for (const text of cells) row.insertCell().textContent = text;
}
