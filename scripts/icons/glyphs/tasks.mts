import { arc, box, circle, closed, curve, cut, fill, join, line, type Shape, solid, stroke } from '../shapes.mts';
import { crossed } from './signs.mts';

const tray = line(4, 15, 4, 20, 20, 20, 20, 15);
const helmet = join(
  cut(solid(closed(arc(12, 14, 7.5, 180, 360))), stroke(line(12, 5, 12, 10))),
  stroke(line(3, 18, 21, 18)),
);
const bolt = fill(line(11.8, 8.6, 7.8, 12.7, 10.4, 12.7, 9.2, 15.4, 13.2, 11.3, 10.6, 11.3, 11.8, 8.6));
const shield = closed(
  line(12, 3, 20, 6),
  curve(20, 6, 20.5, 14, 17, 18.5, 12, 21),
  curve(12, 21, 7, 18.5, 3.5, 14, 4, 6),
);

/** Tasks of the vehicle crew, whose orders may carry these glyphs. */
export const tasks = {
  'task-battery-swap': join(stroke(box(2.5, 6.5, 16, 11, 2), line(21.5, 10.5, 21.5, 13.5)), bolt),
  'task-collect': stroke(tray, line(12, 3, 12, 15), line(7.5, 10.5, 12, 15, 16.5, 10.5)),
  'task-deploy': stroke(tray, line(12, 15, 12, 3), line(7.5, 7.5, 12, 3, 16.5, 7.5)),
  'task-licence-plate-replacement': stroke(
    box(3, 3, 18, 8, 2),
    line(8, 7, 16, 7),
    line(4, 17.5, 20, 17.5),
    line(17, 14.5, 20, 17.5, 17, 20.5),
    line(7, 14.5, 4, 17.5, 7, 20.5),
  ),
  'task-missing-helmet': crossed(helmet),
  'task-rebalance': stroke(
    line(4, 8, 20, 8),
    line(16, 4, 20, 8, 16, 12),
    line(20, 16, 4, 16),
    line(8, 12, 4, 16, 8, 20),
  ),
  'task-safety-check': stroke(shield, line(8.3, 12, 11, 14.7, 15.7, 9.5)),
  'task-search': join(stroke(circle(10.5, 10.5, 7), line(15.7, 15.7, 20.5, 20.5)), fill(circle(10.5, 10.5, 2.2))),
} satisfies Record<string, Shape>;
