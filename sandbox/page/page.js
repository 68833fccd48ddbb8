// The operator's page. Each form runs one action of the sandbox; the form's fields have the names of the action's fields.
import { element, find, keepFresh, run } from '/sandbox/shared.js';

const REFRESH_MS = 2000;
const POLLS = ['polling', 'pollForProviders'];
const SHOWN_REQUESTS = 60;

const say = (text, isWrong = false) => {
  const notice = find('#notice');
  notice.textContent = text;
  notice.classList.toggle('wrong', isWrong);
};

/** Runs an action and shows its result. */
const act = async (action, fields) => {
  // The refresh belongs to the `try` too: if it fails, its error replaces the result of the action
  // in the notice.
  try {
    const data = await run(action, fields);
    const told = Object.entries(data).map(([name, value]) => `${name}: ${value}`);
    say(['Done', ...told].join(' · '));
    await refresh();
  } catch (error) {
    say(error.message, true);
  }
};

/**
 * When `first` is given, even as empty text, the list starts with an option whose value is empty.
 * `readField` turns that into undefined.
 */
const optionsOf = (values, first) => {
  const options = values.map((value) => new Option(value, value));
  return first === undefined ? options : [new Option(first, ''), ...options];
};

/**
 * Empty fields and unticked checkboxes become undefined, which `JSON.stringify` leaves out, so the
 * action sees them as absent rather than as '' or false. A field marked with `data-json` is parsed
 * and throws on malformed text.
 */
const readField = (field) => {
  if (field.type === 'checkbox') return field.checked || undefined;
  if (field.value === '') return undefined;
  if (field.type === 'number') return Number(field.value);
  return 'json' in field.dataset ? JSON.parse(field.value) : field.value;
};

const chosenKitchen = () => find('#provider').selectedOptions[0];

/**
 * Buttons without a name are in `form.elements` too, hence the filter. Forms about a kitchen don't
 * hold its id or username themselves; they get them from the chosen option.
 */
const fieldsOf = (form) => {
  const named = [...form.elements].filter((field) => field.name);
  const fields = Object.fromEntries(named.map((field) => [field.name, readField(field)]));
  if ('forProvider' in form.dataset) fields.provider_id = Number(chosenKitchen().value);
  if ('forAccount' in form.dataset) fields.username = chosenKitchen().dataset.username;
  return fields;
};

const submit = (event) => {
  event.preventDefault();
  const form = event.target;
  // `act` reports its own failures and isn't awaited, so this `catch` is for what `fieldsOf`
  // throws while it reads the form.
  try {
    act(form.dataset.action, fieldsOf(form));
  } catch {
    say('The flags must be a JSON object', true);
  }
};

let choices = {};

/**
 * A state that isn't set yet is shown as '–', with an empty value. Once there is a state, that
 * choice is no longer offered.
 */
const mover = (title, values, present, move) => {
  const select = element('select', '', optionsOf(values, present ? undefined : '–'));
  select.value = present ?? '';
  select.addEventListener('change', () => move(select.value));
  return element('label', title, [select]);
};

const orderRow = (order) => {
  const { order_id, groups, payments, courier } = order;
  const about = [`#${order.reference}`, order.delivery_type, order.dispatch_type, `version ${order.version}`];
  const states = groups.map(({ item_group_id, state }) =>
    mover(item_group_id ? `Group ${item_group_id}` : 'State', choices.order_state, state, (wanted) =>
      act('moveOrder', { order_id, item_group_id, state: wanted }),
    ),
  );
  const money = payments.map(({ action, payment_method, state }) =>
    mover(`${payment_method} ${action}`, choices.payment_state, state, (wanted) =>
      act('movePayment', { order_id, action, state: wanted }),
    ),
  );
  // The courier's list is shown only for these two delivery types.
  const isBrought = ['platform', 'robot'].includes(order.delivery_type);
  const rider = mover('Courier', choices.courier_state, courier?.state, (wanted) =>
    act('moveCourier', { order_id, state: wanted || null }),
  );
  return element('li', '', [element('strong', about.join(' · ')), ...states, ...(isBrought ? [rider] : []), ...money]);
};

/** Renders a list again when its data changed, but not while one of its controls has the focus. */
const renderList = (list, items, row) => {
  // The list keeps the JSON of what it shows. Skipping unchanged data leaves opened details open,
  // and a list that is skipped because of the focus keeps its old JSON, so a later refresh still
  // sees the difference.
  const rendered = JSON.stringify(items);
  if (list.dataset.rendered === rendered || list.contains(document.activeElement)) return;
  list.dataset.rendered = rendered;
  list.replaceChildren(...(items.length > 0 ? items.map(row) : [element('li', 'None')]));
};

/** The same for the options of a select, which keeps the chosen one. */
const renderOptions = (select, items, option) => {
  const rendered = JSON.stringify(items);
  if (select.dataset.rendered === rendered || select === document.activeElement) return;
  // Replacing the options loses the selection, so it is put back by value. At the first rendering
  // there is none, and the browser selects the first option of a drop-down list.
  const chosen = select.value;
  select.dataset.rendered = rendered;
  select.replaceChildren(...items.map(option));
  if (chosen) select.value = chosen;
};

/**
 * `renderOptions` compares just these members, so a new order doesn't rebuild the list of
 * kitchens, while a changed status does.
 */
const kitchensOf = ({ username, providers }) =>
  providers.map(({ provider_id, name, status }) => ({
    provider_id,
    username,
    label: `${name} (${username}, ${status})`,
  }));

const kitchenOption = ({ provider_id, username, label }) => {
  const option = new Option(label, provider_id);
  option.dataset.username = username;
  return option;
};

const pastOrderOption = ({ order_id, reference, price, created }) => {
  // The timestamp is in seconds and `Date` takes milliseconds: 1700000000 becomes 1700000000000.
  const time = new Date(created * 1000).toLocaleString([], { dateStyle: 'short', timeStyle: 'short' });
  return new Option(`#${reference} · ${price} · ${time}`, order_id);
};

const requestRow = (entry) => {
  const time = new Date(entry.at).toLocaleTimeString();
  const outcome = entry.message ?? entry.http_status ?? '';
  const title = [time, entry.operation ?? entry.path, outcome, entry.username, entry.fault].filter(Boolean).join(' · ');
  const summary = element('summary', title);
  // Marks entries with a nonzero code, a fault or an HTTP status from 400 up. An entry without a
  // status counts as 200.
  const isWrong = Boolean(entry.code || entry.fault) || (entry.http_status ?? 200) >= 400;
  summary.classList.toggle('wrong', isWrong);
  const { request, validation_errors } = entry;
  const details = element('pre', JSON.stringify({ request, validation_errors }, null, 2));
  return element('li', '', [element('details', '', [summary, details])]);
};

const eventRow = ({ event, problems }) => {
  // What remains in `told` differs by type of event, so it is listed generically as `member:
  // value`.
  const { type, identity, device_properties, ...told } = event;
  const time = new Date(device_properties?.device_local_epoch_timestamp_millis).toLocaleTimeString();
  const name = String(type).replace('delivery_provider_restaurant_', '');
  const facts = Object.entries(told).map(([member, value]) => `${member}: ${value}`);
  const title = [time, name, identity && `kitchen ${identity.provider_id}`, ...facts].filter(Boolean).join(' · ');
  const summary = element('summary', [title, ...problems].join(' · '));
  summary.classList.toggle('wrong', problems.length > 0);
  return element('li', '', [element('details', '', [summary, element('pre', JSON.stringify(event, null, 2))])]);
};

const reportRow = ({ number, at, backend, reported_by, description, files }) => {
  const title = [new Date(at).toLocaleTimeString(), backend, reported_by, description.split('\n')[0]];
  // The index is part of the address: the first file of report 3 is at `/sandbox/reports/3/0`.
  const links = files.map(({ name, size }, index) => {
    const link = element('a', `${name} (${Math.ceil(size / 1000)} KB)`);
    Object.assign(link, { href: `/sandbox/reports/${number}/${index}`, target: '_blank' });
    return element('li', '', [link]);
  });
  const details = [element('summary', title.filter(Boolean).join(' · ')), element('pre', description)];
  const row = element('li', '', [element('details', '', [...details, element('ul', '', links)])]);
  row.id = `report-${number}`;
  return row;
};

const mailRow = ({ email, pin, sent_at }) =>
  element('li', [new Date(sent_at * 1000).toLocaleTimeString(), email, pin].join(' · '));

/**
 * Any difference in the items makes `renderList` rebuild the orders, so the preparation ETA and
 * the courier's other details, which the rows don't show, are taken out before the comparison.
 */
const withoutEta = ({ order_preparation_eta, courier, ...order }) => ({
  ...order,
  courier: courier && { state: courier.state },
});

const refresh = async () => {
  // Nothing is rendered until all four answers are in, so one failed request leaves the page as it
  // was.
  const [{ accounts, faults, mails }, log, events, reports] = await Promise.all([
    run('readOverview'),
    run('readLog'),
    run('readEvents'),
    run('readReports'),
  ]);
  // The kitchens come first, because the option selected after this step decides whose orders are
  // shown below.
  renderOptions(find('#provider'), accounts.flatMap(kitchensOf), kitchenOption);
  // The value of an option is text and the id is a number, so the id is turned into text to
  // compare them.
  const kitchen = accounts
    .flatMap(({ providers }) => providers)
    .find((one) => `${one.provider_id}` === find('#provider').value);
  renderList(find('#orders'), (kitchen?.orders ?? []).map(withoutEta), orderRow);
  renderOptions(find('#past-orders'), kitchen?.past_orders ?? [], pastOrderOption);
  renderList(find('#faults'), faults, (fault) => element('li', JSON.stringify(fault)));
  renderList(find('#mails'), mails.toReversed(), mailRow);
  renderList(find('#events'), events, eventRow);
  renderList(find('#reports'), reports.toReversed(), reportRow);
  // Polls are filtered out before the cut to 60, so hidden ones don't take the places of other
  // requests.
  const isShown = ({ operation }) => find('#with-polls').checked || !POLLS.includes(operation);
  renderList(find('#log'), log.filter(isShown).slice(-SHOWN_REQUESTS).reverse(), requestRow);
};

const NO_ANSWER = 'The sandbox does not answer';

const refreshOrSay = async () => {
  try {
    await refresh();
    // Clears only its own message, so the result of an action stays readable through later
    // refreshes.
    if (find('#notice').textContent === NO_ANSWER) say('');
  } catch {
    say(NO_ANSWER, true);
  }
};

const start = async () => {
  // `orderRow` builds its lists from the choices, so they must be loaded before the first refresh.
  choices = await run('readChoices');
  for (const select of document.querySelectorAll('[data-choices]')) {
    select.append(...optionsOf(choices[select.dataset.choices], select.dataset.any));
    if (select.dataset.usual) select.value = select.dataset.usual;
  }
  // Submit events bubble, so one listener serves the page's forms; `data-action` tells which
  // action to run.
  document.addEventListener('submit', submit);
  find('#provider').addEventListener('change', refreshOrSay);
  find('#with-polls').addEventListener('change', refreshOrSay);
  await keepFresh(refreshOrSay, REFRESH_MS);
};

start().catch((error) => say(error.message, true));
