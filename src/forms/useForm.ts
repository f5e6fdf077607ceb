import { useCallback, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { toast } from '../store/toast.store';
import { getApiErrorMessage } from '../utils/getApiErrorMessage';
import { useSingleRequest } from './useSingleRequest';

/** What is wrong, by field; `general` is about the form as a whole. */
type FormErrors<Field extends string> = { [Name in Field | 'general']?: string };

interface FormOptions<Field extends string> {
  /** The fields and what they hold at first. The keyboard leads through them in this order; the last one sends. */
  start: Record<Field, string>;
  /** How a field writes what is typed, and what it says to what it does not take. */
  masks?: { [Name in NoInfer<Field>]?: (text: string) => string | { value: string; error: string } };
  /** Only a form without errors is sent. */
  check?: (values: Record<Field, string>) => FormErrors<NoInfer<Field>>;
  send: (values: Record<Field, string>) => Promise<void>;
  /** What a failure tells the player: a text for the whole form, errors of fields, or nothing. */
  explain?: (failure: unknown) => Explanation<NoInfer<Field>> | Promise<Explanation<NoInfer<Field>>>;
  /** Another screen takes this one's place after a send that worked. */
  endsElsewhere?: boolean;
  /** Tells what concerns the whole form by toast too. */
  byToast?: boolean;
  /** One request at a time for several forms of a screen; else each form has its own. */
  requests?: ReturnType<typeof useSingleRequest>;
}

type Explanation<Field extends string> = string | FormErrors<Field> | void;

/** The fields on screen, so that the keyboard and an error can lead to one. */
function holdInputs<Field extends string>(order: readonly Field[]) {
  const shown = new Map<Field, TextInput>();
  const holders = new Map(
    order.map((name) => [
      name,
      (input: TextInput | null) => {
        if (input) shown.set(name, input);
        else shown.delete(name);
      },
    ]),
  );
  return {
    holderOf: (name: Field) => holders.get(name),
    focus: (name: Field) => shown.get(name)?.focus(),
    isLast: (name: Field) => name === order.at(-1),
    leave: (name: Field) => {
      const next = order.slice(order.indexOf(name) + 1).find((later) => shown.has(later));
      if (next) shown.get(next)?.focus();
      else Keyboard.dismiss();
    },
  };
}

/**
 * A small form: texts, what is wrong with them, and one request at a time.
 * `<FormField {...form.field('email')} />` joins a field to it.
 */
export function useForm<Field extends string>({
  start,
  masks,
  check,
  send,
  explain = (failure) => getApiErrorMessage(failure),
  endsElsewhere,
  byToast = false,
  requests,
}: FormOptions<Field>) {
  const [values, setValues] = useState(start);
  const [errors, setErrors] = useState<FormErrors<Field>>({});
  const [inputs] = useState(() => holdInputs(Object.keys(start) as Field[]));
  const ownRequests = useSingleRequest({ endsElsewhere });
  const { isBusy, run } = requests ?? ownRequests;

  /** Takes the place of all earlier errors and leads to the first field that has one. */
  const showErrors = (found: FormErrors<Field>) => {
    setErrors(found);
    if (byToast && found.general) toast.error(found.general);
    const first = (Object.keys(start) as Field[]).find((name) => found[name]);
    if (!first) return;
    // A field that has the focus already would not come into view.
    Keyboard.dismiss();
    inputs.focus(first);
  };

  const fill = useCallback(
    (known: (typed: Record<Field, string>) => Partial<Record<Field, string>>) =>
      setValues((typed) => ({ ...typed, ...known(typed) })),
    [],
  );

  const runHere = (request: () => Promise<void>) =>
    run(request, async (failure) => {
      const told = await explain(failure);
      showErrors(typeof told === 'string' ? ({ general: told } as FormErrors<Field>) : (told ?? {}));
    });

  const submit = async () => {
    const found = check?.(values) ?? {};
    showErrors(found);
    if (Object.values(found).some(Boolean)) return;
    await runHere(() => send(values));
  };

  return {
    values,
    errors,
    isBusy,
    submit,
    /** Another request of the same form, such as for a code: its failure is told like that of `send`. */
    run: runHere,
    showErrors,
    /** Forgets all that was typed. */
    reset: () => {
      setValues(start);
      setErrors({});
    },
    /** Writes in the player's place. */
    fill,
    field: (name: Field) => ({
      ref: inputs.holderOf(name),
      value: values[name],
      error: errors[name],
      onChangeText: (text: string) => {
        const taken = masks?.[name]?.(text) ?? text;
        const { value, error } = typeof taken === 'string' ? { value: taken, error: '' } : taken;
        setValues((before) => ({ ...before, [name]: value }));
        // A changed entry takes back what was said of it, and of the form.
        setErrors((before) => ({ ...before, [name]: error, general: '' }));
      },
      returnKeyType: inputs.isLast(name) ? ('go' as const) : ('next' as const),
      submitBehavior: inputs.isLast(name) ? ('blurAndSubmit' as const) : ('submit' as const),
      onSubmitEditing: () => (inputs.isLast(name) ? void submit() : inputs.leave(name)),
    }),
  };
}

/** Names the type where `check` or `send` speak of the form itself. */
export type Form<Field extends string> = ReturnType<typeof useForm<Field>>;
