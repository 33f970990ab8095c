import { FormikProvider, type FormikValues, useFormik } from 'formik';
import { createContext, type ReactNode, type Ref, useContext, useImperativeHandle, useRef } from 'react';
import { flushSync } from 'react-dom';
import { type ObjectShape, object } from 'yup';
import { getTopDialog } from '../../core/navigation/layers';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { useAction } from '../../toolkit/ui/useAction';
import type { FormStatus } from '../kit/AdvancedConfigSection';
import { BaseActionButton, BaseConfigFooter } from '../kit/ConfigLayout';

const WaitContext = createContext<(work: PromiseLike<unknown>) => void>(() => {});

/** The function that names work, such as an upload, for which "OK" waits. If it fails, the dialog stays open. */
export const useWaitFor = () => useContext(WaitContext);

const canFocus = 'input:not([type="hidden"], [tabindex="-1"]), select, textarea, button, [tabindex="0"]';

/** Goes to the control of the first error; each error stands in one element with its control. */
function focusFirstError(form: HTMLElement): boolean {
  const field = form.querySelector('.field-error')?.parentElement;
  // The buttons lie over the lower end.
  field?.scrollIntoView?.({ block: 'center' });
  field?.querySelector<HTMLElement>(canFocus)?.focus({ preventScroll: true });
  return Boolean(field);
}

const isNumberInput = (target: EventTarget): target is HTMLInputElement =>
  target instanceof HTMLInputElement && target.type === 'number';

/** What the dialog around a form asks of it. */
export interface FormHandle<Form> {
  getValues: () => Form;
  /** Whether "OK" would have to wait. */
  isWorking: () => boolean;
}

interface ConfigDialogFooterProps {
  onCancel: () => void;
  /** While "OK" waits for something. */
  isBusy?: boolean;
}

/** The buttons of every dialog; "OK" submits its form. */
function ConfigDialogFooter({ onCancel, isBusy }: ConfigDialogFooterProps) {
  const translate = useMessages();
  return (
    <BaseConfigFooter>
      <BaseActionButton type="button" onClick={onCancel}>
        {translate('Cancel')}
      </BaseActionButton>
      {/* A button that is disabled would lose the focus, and Escape would reach nobody. */}
      <BaseActionButton type="submit" $primary aria-disabled={isBusy}>
        {translate('OK')}
      </BaseActionButton>
    </BaseConfigFooter>
  );
}

interface ConfigFormProps<Form> {
  ref?: Ref<FormHandle<Form>>;
  initialValues: Form;
  rules: ObjectShape;
  /** Gets valid fields. */
  onSubmit: (form: Form) => void;
  onCancel: () => void;
  children: ReactNode;
}

/** The form of a dialog, with its buttons. */
export function ConfigForm<Form extends FormikValues>(props: ConfigFormProps<Form>) {
  const { ref, initialValues, rules, onSubmit, onCancel, children } = props;
  const element = useRef<HTMLFormElement>(null);
  const running = useRef(new Set<PromiseLike<unknown>>());
  const formik = useFormik({ initialValues, validationSchema: object(rules).strict(), onSubmit });
  useImperativeHandle(ref, () => ({
    getValues: () => formik.values,
    isWorking: () => running.current.size > 0,
  }));

  const waitFor = useRef((work: PromiseLike<unknown>) => {
    const end = () => void running.current.delete(work);
    running.current.add(work);
    work.then(end, end);
  });

  const [isBusy, submit] = useAction(async () => {
    const dialog = getTopDialog();
    let hasFailed = false;
    while (running.current.size > 0) {
      const results = await Promise.allSettled(running.current);
      hasFailed ||= results.some(({ status }) => status === 'rejected');
    }
    // Somebody has closed the dialog meanwhile, or is asked whether it may be closed.
    if (!element.current || getTopDialog() !== dialog) return;
    // Its field says so; people may want to try again.
    if (hasFailed) {
      focusFirstError(element.current);
      return;
    }
    const errors = await formik.validateForm();
    await formik.submitForm();
    if (!element.current || Object.keys(errors).length === 0) return;
    const show = (status: FormStatus) => flushSync(() => formik.setStatus(status));
    show(formik.status);
    if (focusFirstError(element.current)) return;
    // It is among the further settings, which are closed.
    show({ isExpanded: true });
    focusFirstError(element.current);
  });

  return (
    <FormikProvider value={formik}>
      <WaitContext value={waitFor.current}>
        <form
          ref={element}
          noValidate
          // People who scroll on would change the number below the pointer.
          onWheel={({ target }) => isNumberInput(target) && target.blur()}
          onSubmit={(event) => {
            event.preventDefault();
            void submit();
          }}
        >
          {children}
          <ConfigDialogFooter onCancel={onCancel} isBusy={isBusy} />
        </form>
      </WaitContext>
    </FormikProvider>
  );
}
