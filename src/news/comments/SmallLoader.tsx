import { Loader } from '../../toolkit/loader/Loader';

const drawing = { radius: 3, length: 2, width: 1.5, lines: 10 };

/** A spinner beside a word. */
export function SmallLoader() {
  return <Loader className="small-loader" spinOptions={drawing} />;
}
