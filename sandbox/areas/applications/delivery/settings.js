/**
 * Shows the saved delivery days as ticked boxes, and on submit posts the full selection and
 * reports the outcome as a toast.
 */
const boxes = [...document.querySelectorAll("[name=day]")];

document.querySelector("form").addEventListener("submit", async (event) => {
  event.preventDefault();
  const days = boxes.filter((box) => box.checked).map((box) => box.value);
  const response = await fetch("days", {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: JSON.stringify({ days }),
  });
  if (response.ok) post("set_toast", { kind: "success", content: "Delivery days saved." });
  else post("set_toast", { kind: "error", content: "The delivery days couldn't be saved." });
});

// The embedding page does the navigation; following the link would load the plan inside this
// frame.
document.getElementById("open").addEventListener("click", (event) => {
  event.preventDefault();
  post("redirect", "/app/apps/delivery-planner/app-view");
});

/**
 * Ticks the boxes from the stored days, which also clears those not chosen.
 */
const { days } = await (await fetch("days")).json();
for (const box of boxes) box.checked = days.includes(box.value);
